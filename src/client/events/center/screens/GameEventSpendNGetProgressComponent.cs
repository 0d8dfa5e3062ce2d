/*
 * Shows how many gems were spent, as a number and on a milestone bar. SetData works out the bar's
 * fill and, for a repeatable event, how many rounds are complete.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The gems that were spent in an event, on a bar with its milestones.</summary>
public sealed class GameEventSpendNGetProgressComponent : UIObject
{
    public SimpleLabel bgImage = new(), gemsSpentLabel = new(), alreadyCompleteLabel = new();
    public MilestoneBar bar = null!;

    public override void Init() => bar.Init();

    public void SetData(GameEventDetailInfoSpendNGet data)
    {
        gemsSpentLabel.txt = Datas.GetFormattedString("SpendCurrency.GemsSpent", _Global.NumFormat(data.GemsSpent));
        var (max, current) = (data.MaxGemsCount, data.GemsSpent);
        alreadyCompleteLabel.SetVisible(data.IsRepeatable);
        // With a round of 1000, 1750 spent gives 750 on the bar and one round; 2000 gives a full
        // bar and two; 0 stays 0. A max of 0 is kept out, as it would divide by zero.
        if (data.IsRepeatable && max > 0)
        {
            current = current % max == 0 && current >= max ? max : current % max;      // a round that has just ended fills the bar
            var rounds = $"<color={_Global.ColorToString(FontMgr.GetColorFromTextColorEnum(FontColor.Dark_Red))}>{data.GemsSpent / max}</color>";
            alreadyCompleteLabel.txt = Datas.GetFormattedString("SpendCurrency.AlreadyComplete", rounds);
        }
        // Without rounds, spending beyond max just leaves the bar full.
        bar.Show(max == 0 ? current : Math.Min(current, max), max, [.. data.Milestones.Select(milestone => milestone.GemsCount)]);
    }

    public void Clear() => bar.Clear();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        bgImage.Draw();
        gemsSpentLabel.Draw();
        bar.Draw();
        alreadyCompleteLabel.Draw();
        Gui.Current.EndGroup();
    }
}
