using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the enemy knows or brings: a study, a kind of troops, or the heading of either.</summary>
public sealed class EnemyItem : ListItem
{
    /// <summary>What a row shows. Without a picture it is a heading or a remark.</summary>
    public sealed record Row(string Picture, string Name, string Amount);

    public Label heading = null!, back = null!;

    private Row data = new("", "", "");

    public override void SetRowData(object? data)
    {
        this.data = data as Row ?? this.data;
        (heading.txt, title!.txt, description!.txt) = (this.data.Name, this.data.Name, this.data.Amount);
        icon!.useTile = true;
        icon.tile = this.data.Picture == "" ? null : TextureMgr.Instance.UnitSpt?.GetTile(this.data.Picture);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        if (data.Picture == "") heading.Draw();
        else
        {
            back.Draw();
            prot_drawSelfWithoutGroup();
        }
        Gui.Current.EndGroup();
    }
}
