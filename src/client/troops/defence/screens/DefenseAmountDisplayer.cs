/*
 * Joins the two numbers into one text such as 300/500 and draws it beside its caption and icon;
 * nothing is read while drawing, so UpdateData must be called whenever either number changes.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class CastleDefenseContent
{
    /// <summary>How many troops defend the city, and how many could.</summary>
    public sealed class DefenseAmountDisplayer : ICopied
    {
        public SimpleLabel DescLabel = null!, Icon = null!, AmountLabel = null!;

        public void UpdateData(long amount, long capacity) => AmountLabel.txt = $"{_Global.NumFormat(amount)}/{_Global.NumFormat(capacity)}";

        public void Draw()
        {
            DescLabel.Draw();
            Icon.Draw();
            AmountLabel.Draw();
        }
    }
}
