using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>A picture from a PNG or JPEG file. Its pixels are read when it is drawn, and again after they had to make room.</summary>
internal sealed class FilePicture : ITexture
{
    /// <summary>The longest side that is read: larger ones would fill the memory.</summary>
    private const int Longest = 8192;

    private readonly Asset file;
    private readonly Action read;
    private Raster raster;

    /// <param name="detail">Pixels of the file for a unit of the canvas.</param>
    /// <param name="read">Called, on any thread, when pixels were read.</param>
    public FilePicture(Asset file, int detail, Action read)
    {
        (this.file, this.read) = (file, read);
        using var data = SKData.CreateCopy(file.Read());
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException($"{file.Name} is no picture.");
        if (Math.Max(codec.Info.Width, codec.Info.Height) > Longest) throw new InvalidDataException($"{file.Name} is too large.");
        Size = new Vector2(codec.Info.Width, codec.Info.Height) / detail;
        raster = New();
    }

    public Vector2 Size { get; }
    internal Raster Raster => raster;

    public SKImage Image(float density) => raster.Use();

    public bool Ask(float density)
    {
        if (!raster.Ready) raster.Begin();
        return raster.Ready;
    }

    private Raster New() => new(Decode, old => Interlocked.CompareExchange(ref raster, New(), old) == old);

    private SKImage Decode()
    {
        var image = Read();
        if (image == null)
        {
            _GlobalLog.LogWarning($"The picture {file.Name} is damaged.");
            image = Pixels.Image([0], 1, 1);
        }
        read();
        return image;
    }
    private SKImage? Read()
    {
        try
        {
            using var data = SKData.CreateCopy(file.Read());
            return Pixels.Decode(data);
        }
        catch (IOException)
        {
            return null;
        }
    }
}
