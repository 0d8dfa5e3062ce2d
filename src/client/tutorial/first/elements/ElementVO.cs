using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An element of a step.</summary>
public sealed class ElementVO : FTEBaseVO
{
    public string? type, action, group;
    public RectF rect;
    /// <summary>Tells the place anew each time; none when it is fixed.</summary>
    public Func<RectF>? genRect;
    public string text = "";
    public Align textAlignment;
    /// <summary>The element lies under the dark that covers the screen.</summary>
    public bool belowMask;

    public override void mergeDataFrom(object? source)
    {
        base.mergeDataFrom(source);
        type = getString("type");
        (var place, genRect) = FTERectLoader.GetRectInfo(rawData?["rect"]);
        rect = place ?? default;
        (action, group) = (getString("action"), getString("group"));
        resetTextAlign();
        text = getString("textPath") is { Length: > 0 } key ? Datas.getArString(key) : "";
        belowMask = _Global.GetBoolean(getValue("belowMask"));
    }

    public void resetTextAlign() => textAlignment = getString("textAligh")?.ToLowerInvariant() switch
    {
        "upperleft" => Align.UpperLeft,
        "uppercenter" => Align.UpperCenter,
        "middleleft" => Align.MiddleLeft,
        "middlecenter" => Align.MiddleCenter,
        "middleright" => Align.MiddleRight,
        _ => textAlignment,
    };

    public void initDefaultGroup(string value) => group ??= value;
}
