/*
 * Turns a layout's words for docking and locking into the enumeration values that the placing code
 * reads, by exact, case-sensitive match.
 */
namespace Highmarch.Client;

// Words that are not listed are no errors.
[HaveValueCast]
public sealed partial class UIObjContainForLayout
{
    /// <summary>
    /// Null and unknown words fill: "dockleft" gives Fill, as its case differs.
    /// </summary>
    [ValueCast]
    public static FillHorizon CoverToHF(string? text) => text switch
    {
        "DockLeft" => FillHorizon.DockLeft,
        "DockRight" => FillHorizon.DockRight,
        "Center" => FillHorizon.Center,
        _ => FillHorizon.Fill,
    };

    [ValueCast]
    public static FillVertical CoverVF(string? text) => text switch
    {
        "DockTop" => FillVertical.DockTop,
        "DockBottom" => FillVertical.DockBottom,
        "Center" => FillVertical.Center,
        _ => FillVertical.Fill,
    };

    /// <summary>
    /// The fallback None lets both sides follow the frame within its declared bounds.
    /// </summary>
    [ValueCast]
    public static LockType CoverLT(string? text) => text switch
    {
        "LockHeight" => LockType.LockHeight,
        "LockWidth" => LockType.LockWidth,
        "LockSize" => LockType.LockSize,
        "LockRadio" => LockType.LockRadio,
        _ => LockType.None,
    };
}
