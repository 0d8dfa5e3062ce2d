/*
 * Passes all questions on to `shown`, so those who hold this texture see the new picture without
 * asking for another one.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>A picture of the web: one clear unit until it has arrived.</summary>
internal sealed class RemoteTexture : ITexture
{
    private ITexture shown = new DrawnPicture(1, 1, static canvas => { });

    public Vector2 Size => shown.Size;
    /// <summary>
    /// Null while the empty picture is shown; AsyncLoadTextureMgr.Pictures leaves such textures out
    /// by this.
    /// </summary>
    internal FilePicture? Picture => shown as FilePicture;

    public SKImage Image(float density) => shown.Image(density);
    public bool Ask(float density) => shown.Ask(density);
    public bool Await(float density, int milliseconds) => shown.Await(density, milliseconds);
    /// <summary>
    /// Null, for a picture that could not be read, keeps what is shown.
    /// </summary>
    public void Show(FilePicture? picture) => shown = picture ?? shown;
}
