using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The portraits of rulers. A short code names each: "1_1004" one that all may choose, "2_3_7" a knight by city and number, "2_0_6001"
/// a knight who was hired, "3_2" one that an item brings.
/// </summary>
public sealed partial class AvatarMgr
{
    private const string Nobody = "player_avatar_default", First = "1_1001";
    private const string Free = "1", OfKnight = "2", OfItem = "3";
    private const int MAX_GENERAL_PER_CITY = 16, MAX_CITY_NUM = 5, MostKnown = 1000;

    /// <summary>A knight of the player's, by the number of his name.</summary>
    private sealed record GeneralId(string generalName, int cityOrder);

    /// <summary>A portrait that is had for so many of an item.</summary>
    private sealed record ItemAvatar(string image, int itemId, int itemAmount);

    // In the order in which the player sees them.
    private readonly OrderedDictionary<string, GeneralId?> generalAvatars = [];
    private readonly OrderedDictionary<string, string> otherAvatars = [];
    private readonly OrderedDictionary<string, ItemAvatar> itemAvatars = [];
    /// <summary>The code of each knight's portrait, by its picture.</summary>
    private readonly Dictionary<string, string> generalAvatarIdTable = [];
    /// <summary>Knights whose faces are unlocked.</summary>
    private readonly HashSet<(string Name, int Order)> risen = [];
    private HashObject? itemPortraits;
    /// <summary>Of codes that have been asked for: rows of chats and rankings ask again and again.</summary>
    private readonly Dictionary<string, string> pictures = [];

    public static AvatarMgr Instance => Stage.Current.One<AvatarMgr>();

    /// <summary>The player's own portrait.</summary>
    public string PlayerAvatar { get; private set; } = "";
    public string PlayerBadge { get; set; } = "";
    /// <summary>The level from which knights lend the player their faces.</summary>
    public int AvatarUnlockLevel { get; private set; } = 100;

    public void init(HashObject seed)
    {
        Forget();
        for (var order = 1; order <= MAX_CITY_NUM; order++)
            for (var number = 1; number <= MAX_GENERAL_PER_CITY; number++) Know(order, number);
        foreach (var knight in GameMain.GdsManager.GetGds<GDS_KnightBasic>()?.GetItems().OfType<DataTable.KnightBasic>() ?? []) Know(0, knight.ID);
        foreach (var (key, portrait) in Datas.Instance.getGameData()?["ardefaultportrait"] ?? []) otherAvatars[Code(Free, key)] = portrait["img"]?.Value as string ?? "";
        AvatarUnlockLevel = _Global.INT32(seed.At("serverSetting", "KnightPortraitLevel"));
        PlayerBadge = _Global.GetString(seed["badge"]);
        UpdatePlayerAvatar(_Global.GetString(seed.At("player", "portraitname")));
        UpdateBySeed(seed);

        void Know(int order, int number)
        {
            var picture = General.Instance.getGeneralTextureName(Text(number), order);
            var code = Code(OfKnight, Text(order), Text(number));
            if (picture != "" && !generalAvatars.ContainsKey(code) && generalAvatarIdTable.TryAdd(picture, code)) generalAvatars.Add(code, null);
        }
    }

    private void Forget()
    {
        generalAvatars.Clear();
        otherAvatars.Clear();
        itemAvatars.Clear();
        generalAvatarIdTable.Clear();
        risen.Clear();
        pictures.Clear();
        itemPortraits = null;
    }

    /// <summary>Knights who have risen high enough lend their faces from now on.</summary>
    // PERF: called with all news, while hardly ever anything has changed here.
    public void UpdateBySeed(HashObject seed)
    {
        foreach (var (_, city) in seed["cities"] ?? [])
        {
            var order = _Global.INT32(city["a6"]);
            foreach (var (_, knight) in seed.At("knights", "city" + _Global.GetString(city["a0"])) ?? [])
            {
                if (_Global.INT32(knight["knightLevel"]) < AvatarUnlockLevel || _Global.INT32(knight["knightLocked"]) == 1) continue;
                var name = _Global.GetString(knight["knightName"]);
                if (!risen.Add((name, order))) continue;
                if (generalAvatarIdTable.TryGetValue(General.Instance.getGeneralTextureName(name, order), out var code)) generalAvatars[code] ??= new(name, order);
            }
        }
        if (seed.At("serverSetting", "itemportrait") is not { } portraits || portraits == itemPortraits) return;
        itemPortraits = portraits;
        pictures.Clear();
        foreach (var (key, portrait) in portraits)
            itemAvatars[Code(OfItem, key)] = new(_Global.GetString(portrait["img"]), _Global.INT32(portrait["itemid"]), _Global.INT32(portrait["itemcount"]));
    }

    /// <summary>The picture of any ruler's portrait, for the sheet of icons.</summary>
    public string GetAvatarTextureName(string? code)
    {
        if (string.IsNullOrEmpty(code)) return Nobody;
        if (pictures.TryGetValue(code, out var known)) return known;
        var picture = Find(code);
        if (picture != Nobody && pictures.Count < MostKnown) pictures[code] = picture;       // others may send any code
        return picture;
    }

    private string Find(string code) => code.Split('_') switch
    {
        [Free, _] => otherAvatars.GetValueOrDefault(code) is { Length: > 0 } picture ? picture : Nobody,
        [OfKnight, var order, var number] when int.TryParse(order, NumberStyles.None, CultureInfo.InvariantCulture, out var city)
            && General.Instance.getGeneralTextureName(number, city) is { Length: > 0 } picture => picture,
        [OfItem, _] when itemAvatars.TryGetValue(code, out var known) => known.image,
        _ => Nobody,
    };

    /// <summary>The one code of a knight's picture; the first portrait when it has none.</summary>
    public string GetGeneralAvatarId(string picture) => generalAvatarIdTable.GetValueOrDefault(picture, First);

    public void UpdatePlayerAvatar(string? code) => PlayerAvatar = string.IsNullOrEmpty(code) ? First
        : code.StartsWith(OfKnight + "_", StringComparison.Ordinal) ? GetGeneralAvatarId(GetAvatarTextureName(code)) : code;

    private static string Code(params ReadOnlySpan<string> parts) => string.Join('_', parts!);
}
