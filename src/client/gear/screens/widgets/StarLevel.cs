using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The medal of a piece: its star level from 0 to 4.</summary>
public sealed class StarLevel : UIObject
{
    private const int Highest = 4;

    public Label? back, num;
    private int level;

    public int Level { get => level; set => LoadLevel(level = value); }

    /// <summary>Shows that level. One that is no star level changes nothing.</summary>
    public void LoadLevel(int level)
    {
        if (level is < 0 or > Highest) return;
        GearManager.Instance.SetImage(back, level == 0 ? "Star_Medalno" : "Star_Medal");
        if (level == 0) GearManager.Instance.SetImageNull(num);
        else GearManager.Instance.SetImage(num, "Star_Medalno" + _Global.GetString(level));
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        back?.Draw();
        num?.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        back?.OnPopOver();
        num?.OnPopOver();
        TryDestroy(this);
    }
}
