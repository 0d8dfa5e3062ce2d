using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The values that layouts write in braces: pictures, tiles, rectangles, points, texts by their keys.</summary>
[HaveValueCast]
public static partial class CastStringToTexture
{
    private const string Number = @"[\+-]{0,1}\d+(\.\d+)?";

    private static readonly Dictionary<string, string> Categories = typeof(TextureType).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Where(f => f.IsLiteral && f.FieldType == typeof(string)).ToDictionary(f => f.Name, f => (string)f.GetRawConstantValue()!);

    [GeneratedRegex(@"{Texture (?<Name>.+)\s*:\s*(?<Path>\w+)}")]
    private static partial Regex gm_texReg { get; }

    [GeneratedRegex(@"{HttpTexture (?<URL>.+)\s*}")]
    private static partial Regex gm_httpTexReg { get; }

    [GeneratedRegex(@"{PrefabTexture (?<Name>.+)\s*:\s*(?<Path>\w+)}")]
    private static partial Regex gm_buildTexReg { get; }

    [GeneratedRegex($@"{{\s*(?<x>{Number})\s*,\s*(?<y>{Number})\s*,\s*(?<w>{Number})\s*,\s*(?<h>{Number})\s*}}")]
    private static partial Regex gm_rectReg { get; }

    [GeneratedRegex($@"{{\s*(?<x>{Number})\s*,\s*(?<y>{Number})\s*}}")]
    private static partial Regex gm_vecReg { get; }

    [GeneratedRegex(@"{DataTxt (?<TxtKey>[^\s]+)\s*}")]
    private static partial Regex gm_txtReg { get; }

    [GeneratedRegex(@"{Tile (?<SpriteName>\w+):(?<TileName>\w+)}")]
    private static partial Regex gm_tileReg { get; }

    /// <summary>"{Texture icon_lock:ICON}", or "{null}" for none.</summary>
    [ValueCast]
    public static bool CastToTexture(string texInfo, object? h, out ITexture? tex)
    {
        tex = null;
        if (texInfo == "{null}") return true;
        if (gm_texReg.Match(texInfo) is not { Success: true } found || !Categories.TryGetValue(found.Groups["Path"].Value, out var category)) return false;
        tex = TextureMgr.Instance.LoadTexture(found.Groups["Name"].Value, category);
        return true;
    }

    /// <summary>Reads the picture at an address: "{HttpTexture https://…}".</summary>
    [ValueCast]
    public static ITexture? CastToHttpTexture(string texInfo) =>
        gm_httpTexReg.Match(texInfo) is { Success: true } found ? TextureMgr.Instance.LoadTexture(found.Groups["URL"].Value) : null;

    /// <summary>"{PrefabTexture b13:Building}": what the first part of an object's file shows.</summary>
    [ValueCast]
    public static ITexture? CastToBuildTexture(string texInfo) => gm_buildTexReg.Match(texInfo) is { Success: true } found
        ? TextureMgr.Instance.loadAnimationSprite(found.Groups["Name"].Value, found.Groups["Path"].Value)?.Children.FirstOrDefault()?.Get<PictureRenderer>()?.Shown : null;

    /// <summary>Reads a tile of the icons: "{Tile IconSpt:icon_gold}".</summary>
    [ValueCast]
    public static Tile? CastToTile(string texInfo) =>
        gm_tileReg.Match(texInfo) is { Success: true } found && found.Groups["SpriteName"].Value == "IconSpt"
            ? TextureMgr.Instance.IconSpt.GetTile(found.Groups["TileName"].Value)
            : null;

    /// <summary>"{x, y, width, height}"; anything else is an empty rectangle.</summary>
    [ValueCast]
    public static RectF CastToRect(string rectInfo) =>
        gm_rectReg.Match(rectInfo) is { Success: true } m ? new(Decimal(m, "x"), Decimal(m, "y"), Decimal(m, "w"), Decimal(m, "h")) : default;

    /// <summary>Reads the unstretched edges of a picture: "{left, right, top, bottom}" in whole units.</summary>
    [ValueCast]
    public static RectOffset CastToRectOffset(string rectInfo) =>
        gm_rectReg.Match(rectInfo) is { Success: true } m ? new(Whole(m, "x"), Whole(m, "y"), Whole(m, "w"), Whole(m, "h")) : default;

    /// <summary>Reads a point, "{x, y}"; anything else gives (0, 0).</summary>
    [ValueCast]
    public static Vector2 CastToVector2(string vecInfo) => gm_vecReg.Match(vecInfo) is { Success: true } m ? new(Decimal(m, "x"), Decimal(m, "y")) : default;

    /// <summary>"{DataTxt key}"; any other text stays as it is.</summary>
    [ValueCast]
    public static string? CastToString(string stringInfo) => gm_txtReg.Match(stringInfo) is { Success: true } m ? Datas.getArString(m.Groups["TxtKey"].Value) : null;

    [ValueCast]
    public static Align? CastToTextAnchor(string alignInfo) => FontCastHelp.Choice<Align>(alignInfo);

    /// <summary>The name of an operation of the screen that owns the layout. One that wants an argument gets the button's <see cref="UIElement.clickParam"/>.</summary>
    [ValueCast]
    public static Action? CastToClickEvent(string funcName, object? obj)
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        if ((obj as ModifyPropertysContains)?.FindProperty(UIMenu.ThisMenu)?.GetValue() is not { } host) return null;
        var operation = host.GetType().GetMethods(any).Where(m => m.Name == funcName && m.GetParameters().Length <= 1).MinBy(m => m.GetParameters().Length)
            ?? throw new MissingMethodException(
                $"{host.GetType().Name} has no operation {funcName}.{NearNames.Hint(funcName, host.GetType().GetMethods(any).Select(m => m.Name))}");
        var call = MethodInvoker.Create(operation);
        if (operation.GetParameters().Length == 0) return () => call.Invoke(host);
        return () => call.Invoke(host, ((obj as IUIElement)?.RealObj as UIElement)?.clickParam);
    }

    private static float Decimal(Match match, string part) => float.Parse(match.Groups[part].ValueSpan, NumberStyles.Float, CultureInfo.InvariantCulture);
    private static int Whole(Match match, string part) => int.Parse(match.Groups[part].ValueSpan, NumberStyles.Integer, CultureInfo.InvariantCulture);
}
