using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the screens of gear share.</summary>
public static class GearSysHelpUtils
{
    private sealed class Rates { public float Items = 1, Tools = 1; }

    /// <summary>By how much the forge multiplies the gems for missing materials, and for hammers.</summary>
    public static float UseItemRate { get => Stage.Current.One<Rates>().Items; set => Stage.Current.One<Rates>().Items = value; }
    public static float UseToolsRate { get => Stage.Current.One<Rates>().Tools; set => Stage.Current.One<Rates>().Tools = value; }

    /// <summary>Shows a message. Without a cancel button the player can only agree.</summary>
    public static ConfirmDialog PopupDefaultDialog(string title, string content, bool withCancel) =>
        MenuMgr.Instance.Ask(new(content) { Title = title, IsChoice = withCancel, Shape = QuestionShape.High });

    public const float DividendFactor = GearSums.Whole;
    public const string DarkString = "dark", LightString = "Light", ImageNameIsDressed = "DressPrompt_icon", ImageArrowRise = "Rise", ImageArrowDown = "Decline";

    /// <summary>The pictures and texts of empty places, in the order of the blacksmith's pages.</summary>
    public static readonly string[] NullEquipImageNames = ["Weapon", "Shoe", "Helmet", "Armor", "Pants", "Ring"];
    public static readonly string[] NullEquipPrompts = ["Gear.NoWeaponDesc", "Gear.NoShieldDesc", "Gear.NoHelmetDesc", "Gear.NoArmorDesc", "Gear.NoPantsDesc", "Gear.NoRingDesc"];

    private static readonly int[] Hammers = [5001, 5002, 5003, 5004, -1];

    /// <summary>The usual hammers, with -1 at their end.</summary>
    public static int[] getStrengthenItemIds() => ItemsOf(0) is { Length: > 0 } told ? [.. told, -1] : Hammers;

    /// <summary>The hammers that can be used at that one level only.</summary>
    public static int[] getChaseHammerIdsForLevel(int level) => ItemsOf(level);

    private static int[] ItemsOf(int level) =>
        Datas.Instance.gearLevelUpTools()?["a" + _Global.GetString(level)] is { } list ? [.. list.Select(entry => _Global.INT32(entry.Value))] : [];

    public static string GetStarNameByArm(Arm arm) => arm.StarLevel < 1 ? "Star_Medalno" : "Star_Medalno" + _Global.GetString(arm.StarLevel);

    /// <summary>Shows a knight's property with its picture. Anything but a number leaves the text empty.</summary>
    public static void SetKnightProp(Label? label, int kind, object? value)
    {
        if (label == null) return;
        label.txt = value is bool or int or long or float or double ? _Global.GetString(value) : "";
        label.Background = ItemPropertyKind.GetTextureByKind(kind);
    }

    public static void SetItemProp(Label? label, int kind, object? value) => SetKnightProp(label, kind, value);

    public static void ChangeLabelToTile(Label? label, string? name)
    {
        if (label != null) (label.tile, label.useTile) = (TextureMgr.Instance.GetGearIcon(name), true);
    }

    public static void SetLabelTexture(Label? label, string name, string type) => SetLabelTexture(label, name == "" ? null : TextureMgr.Instance.LoadTexture(name, type));

    public static void SetLabelTexture(Label? label, ITexture? texture)
    {
        if (label != null) (label.Background, label.useTile) = (texture, false);
    }

    public static void SetEquipItemIcon(Label? label, Arm arm) => ChangeLabelToTile(label, GearManager.Instance.GetImageName(arm));

    /// <summary>Lists of kinds show one at the tier that equals its rarity.</summary>
    public static void SetEquipItemIcon(Label? label, int gear)
    {
        var kinds = GameMain.GdsManager.GetGds<GDS_Gear>();
        ChangeLabelToTile(label, kinds?.GetPic(gear, kinds.GetRare(gear)));
    }

    /// <summary>Shows an item's picture, and none when the id is 0 or less.</summary>
    public static void SetMyItemIcon(Label? label, int item)
    {
        if (item <= 0) GearManager.Instance.SetImageNull(label);
        else SetMyItemIcon(label, "i" + _Global.GetString(item));
    }

    public static void SetMyItemIcon(Label? label, string name)
    {
        if (label != null) (label.tile, label.useTile) = (TextureMgr.Instance.ElseIconSpt.GetTile(name), true);
    }

    /// <summary>A point of the screen, counted from below, on the canvas.</summary>
    public static System.Numerics.Vector2 Screen2GUIPosition(float x, float y)
    {
        var screen = Stage.Current.Screen;
        return new(x / screen.X * 640, (screen.Y - y) / screen.Y * 960);
    }
}
