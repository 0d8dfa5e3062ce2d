/*
 * Shows one row of the embassy's guest list. Init wires the message button once, SetRowData fills
 * the labels for an ally, and Draw lays them over the background.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An ally in the city: where he comes from, and what his troops eat.</summary>
public sealed class AllianceTroopItem : ListItem
{
    public Label bgLabel = null!, nameLabel = null!;

    private string allyName = "";

    public override void Init()
    {
        base.Init();
        btnSelect?.txt = Datas.getArString("Common.Message");
        // Reads the field when pressed, not now, so the letter goes to the ally whom the row shows
        // at that time.
        btnSelect?.OnClick = () => EmailMenu.Write(allyName);
    }

    public override void SetRowData(object? data)
    {
        // Data of another kind leaves the row as it was.
        if (data is not Embassy.EncampedAlliesInfo ally) return;
        nameLabel.txt = allyName = ally.allyName;
        title?.txt = $"{Datas.getArString("Common.UpKeep")}: {_Global.NumSimlify2(ally.upkeep)} {Datas.getArString("ResourceName.a1")}";
        description?.txt = $"{Datas.getArString("Embassy.SentFrom")}: ({ally.x},{ally.y})";
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        bgLabel.Draw();
        prot_drawSelfWithoutGroup();
        nameLabel.Draw();
        Gui.Current.EndGroup();
    }
}
