using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a prize in the strip is. The next press anywhere closes it.</summary>
public sealed class MonsterMenuDetailedInfo : UIObject
{
    private const float Beside = 40;

    public Label itemBG = null!, itemName = null!, itemDesc = null!;

    /// <param name="from">The prize, in the units of the screen: it stands above it.</param>
    public void SetData(int item, RectF from)
    {
        if (item < 1) return;
        var id = Text(item);
        (itemName.txt, itemDesc.txt) = item == Constant.ItemId.MonsterGems
            ? (Datas.getArString("Common.Gems"), "") : (Datas.getArString("itemName.i" + id), Datas.getArString("itemDesc.i" + id));
        rect.X = Math.Clamp(from.Center.X - rect.Width / 2, Beside / 2, Stage.Current.Screen.X - rect.Width - Beside / 2);
        rect.Y = from.Y - rect.Height;
        SetVisible(true);
    }

    /// <summary>Whether the open menu tells of a prize.</summary>
    public static void IsMonsterMenuDetailedInfo(bool shown) => MenuMgr.Instance.getMenu<MonsterMenu>()?.monsterInfo.SetVisible(shown);

    public override void Update()
    {
        if (visible && Stage.Current.Input.Down()) IsMonsterMenuDetailedInfo(false);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.Cover(rect);
        Gui.Current.BeginGroup(rect);
        itemBG.Draw();
        itemName.Draw();
        itemDesc.Draw();
        Gui.Current.EndGroup();
    }
}
