using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How the player's marches look, whichever city they come from. Some of their skins last for ever.</summary>
public sealed partial class MarchSkinDataManager : SkinModel<MarchSkinData, MarchSkinItemData, MarchSkinBuffData>
{
    private const string Never = "0000-00-00 00:00:00";
    private const long ForEver = -1;

    private HashObject? allMarchSkinData;

    public static MarchSkinDataManager Instance => Stage.Current.One<MarchSkinDataManager>();
    public static void free() => Stage.Current.Set<MarchSkinDataManager>(null);

    protected override HashObject? State => allMarchSkinData;
    protected override long EndTime(object? value) => _Global.GetString(value) == Never ? ForEver : GetSkinTimeStamp(value);

    /// <summary>What stands behind a skin that lasts for ever is not looked at.</summary>
    public override bool IsOld =>
        State == null || Own.Find(skin => skin.endtime == ForEver || skin.endtime <= GameMain.unixtime) is { endtime: not ForEver };

    public override long GetOwnSkinEndtimeMax() => Own.Exists(skin => skin.endtime == ForEver) ? ForEver : base.GetOwnSkinEndtimeMax();

    public void RefreshPlayerMarchSkinItemDatas(HashObject? items) => TakeItems(items);

    public void RefreshPlayerMarchSkinData(HashObject state)
    {
        allMarchSkinData = state;
        Rebuild();
    }

    public void RefreshMarchSkinData() => Rebuild();
}
