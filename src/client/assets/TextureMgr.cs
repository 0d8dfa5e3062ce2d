using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Finds pictures, texts, sounds and templates by their names: first in the downloaded bundles, then among the built-in files
/// of the theme, then among the plain ones. Pictures that nobody has as a file are painted.
/// </summary>
public sealed partial class TextureMgr : Component
{
    public static TextureMgr Instance => KeptObject.Of<TextureMgr>();

    private ITexture? whiteTex;

    /// <summary>Where pictures come from that no file holds.</summary>
    internal Func<string, ITexture?> Painters { get; set; } = static _ => null;

    /// <summary>One opaque white pixel.</summary>
    public ITexture WhiteTex() => whiteTex ??= new DrawnPicture(1, 1, static canvas => canvas.Clear(SkiaSharp.SKColors.White));

    /// <summary>Drops the templates that are still awaited; nobody hears of them any more.</summary>
    public void Clear() => m_Requestlist.Clear();

    public void unloadUnusedAssets() { }

    protected override void OnCreate() => Painters = Stage.Current.Pictures;

    protected override void OnFrame()
    {
        m_iconSpt?.Update();
        gearSpt?.Update();
        m_asyncLoadTextureMgr?.LoadTexturesFromBuffer();
        HandOutTemplates();
        CloseBundles();
    }
}
