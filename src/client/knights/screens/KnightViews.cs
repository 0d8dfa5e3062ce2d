namespace Highmarch.Client;

/// <summary>What the screens of knights share.</summary>
internal static class KnightViews
{
    public const string Zoom = "trans_zoomComp";

    /// <summary>A knight has learned, risen or got another name: all that shows him follows. One who may rise now is told of where he was taught.</summary>
    public static void Refresh(int kid, bool taught = false)
    {
        var knight = GearManager.Instance.GearKnights.GetKnight(kid);
        knight?.Parse();
        MenuMgr.Instance.sendNotification(Constant.Notice.KnightsChanged, null);
        if (taught) (MenuMgr.Instance.getMenu(nameof(GeneralMenu)) as GeneralMenu)?.CheckKnightStarLevelMax(knight);
    }

    /// <summary>Tells the player that an order was refused, with the server's reason where it gives one.</summary>
    public static void ShowRefusal(string[]? told, Action? then = null) =>
        ErrorMgr.Instance.PushError("", VeskNet.Why(told), false, Datas.getArString("Common.OK_Button"), then ?? (() => { }));

    /// <summary>Shows a picture of the icons; none for "".</summary>
    public static void ShowIcon(this Label? label, string name)
    {
        if (label == null) return;
        (label.useTile, label.tile) = (name != "", name == "" ? null : TextureMgr.Instance.IconSpt.GetTile(name));
    }

    /// <summary>Players choose names, and these may look like markup.</summary>
    public static void ShowName(this Label? label, string name)
    {
        if (label == null) return;
        label.mystyle.RichText = false;
        label.txt = name;
    }

    /// <summary>Shows the badge of a knight's rank, if he has one, and tells whether he does.</summary>
    public static bool ShowTier(this Label? label, Knight? knight)
    {
        var tier = knight?.GetKnightTier() ?? 0;
        if (tier > 0) label.ShowIcon("knight_tier_" + _Global.GetString(tier));
        label?.SetVisible(tier > 0);
        return tier > 0;
    }

    /// <summary>How many there are of how many that it takes, and whether that does.</summary>
    public static void ShowNeed(Label count, Label mark, int owned, int needed)
    {
        count.txt = $"{Datas.getArString("Common.Own")}: {_Global.NumFormat(owned)}/{_Global.NumFormat(needed)}";
        count.SetNormalTxtColor(owned < needed ? FontColor.Red : FontColor.Description_Light);
        mark.setBackground(owned < needed ? "icon_unsatisfactory" : "icon_satisfactory", TextureType.ICON);
    }
}
