using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The emblem of the player's alliance, and what emblems can be made of.</summary>
public sealed class AllianceEmblemMgr
{
    public static AllianceEmblemMgr instance => GameMain.Instance.allianceEmblemMgr;

    /// <summary>Null without an alliance, and when it has no emblem.</summary>
    public AllianceEmblemData? playerAllianceEmblem { get; private set; }

    public void UpdateBySeed(HashObject seed) => UpdateAllianceEmblem(AllianceEmblemData.Of(seed["allianceEmblems"]), true);

    public void UpdateAllianceEmblem(AllianceEmblemData? emblem, bool notifyMenus)
    {
        playerAllianceEmblem = emblem is { IsEmpty: false } ? emblem : null;
        if (notifyMenus) MenuMgr.Instance?.SendNotification(Constant.Notice.ALLIANCE_EMBLEM_CHANGED, null);
    }

    /// <summary>Gives the alliance a new emblem. It costs an item, which is bought when there is none. The player may be asked first, and refuse.</summary>
    public void SaveAllianceEmblem(AllianceEmblemData data, Action? ordered = null)
    {
        if (MyItems.Instance.countForItem(Constant.ItemId.EmblemDye) < 1) Shop.Instance.swiftBuy(Constant.ItemId.EmblemDye, Save);
        else Save();

        void Save()
        {
            ordered?.Invoke();
            VeskNet.reqSaveAllianceEmblem(data.banner ?? "", data.style, data.styleColor ?? "", data.symbol, data.symbolColor ?? "", reply =>
            {
                if (!_Global.GetBoolean(reply["ok"])) return;
                MyItems.Instance.subtractItem(Constant.ItemId.EmblemDye);
                UpdateBySeed(reply);
            }, null);
        }
    }

    /// <summary>The colour of six hexadecimal digits; black for anything else.</summary>
    public static Color GetColor(string? code) =>
        code is { Length: 6 } && uint.TryParse(code, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)
            ? new((value >> 16) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f, 1) : Color.Black;

    public static List<AllianceEmblemItemData> GetBannerColors(HashObject? lockStates) => Parts("banner", AllianceEmblemItemType.BannerColor, lockStates);
    public static List<AllianceEmblemItemData> GetStyles(HashObject? lockStates) => Parts("style", AllianceEmblemItemType.Style, lockStates);
    public static List<AllianceEmblemItemData> GetSymbols(HashObject? lockStates) => Parts("symbol", AllianceEmblemItemType.Symbol, lockStates);
    public static List<AllianceEmblemItemData> GetStyleColors(HashObject? lockStates) => Parts("styleColor", AllianceEmblemItemType.StyleColor, lockStates);
    public static List<AllianceEmblemItemData> GetSymbolColors(HashObject? lockStates) => Parts("symbolColor", AllianceEmblemItemType.SymbolColor, lockStates);

    /// <summary>What there is of one kind, the free ones first. A part marked with 1 must have been unlocked.</summary>
    private static List<AllianceEmblemItemData> Parts(string kind, AllianceEmblemItemType type, HashObject? lockStates)
    {
        var open = (lockStates?[kind] ?? []).Select(entry => _Global.GetString(entry.Value)).ToHashSet();
        var isId = type is AllianceEmblemItemType.Style or AllianceEmblemItemType.Symbol;
        var parts = (Datas.Instance.getGameData()?["allianceEmblemsConfig"]?[kind] ?? [])
            .Select(part => new AllianceEmblemItemData(type, isId ? _Global.INT32(part.Key) : 0, isId ? "" : part.Key, _Global.INT32(part.Value) == 1 && !open.Contains(part.Key)))
            .ToList();
        parts.Sort();
        return parts;
    }
}
