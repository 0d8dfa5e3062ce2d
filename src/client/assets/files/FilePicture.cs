using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>A picture from a PNG or JPEG file. Its pixels are read when it is drawn, and again after they had to make room.</summary>
internal sealed class FilePicture : ITexture
{
    /// <summary>Pixels of the largest picture that is read: a small file may claim more than the memory holds.</summary>
    private const long Largest = 4096 * 4096;

    private readonly Asset file;
    private readonly Action read;
    private volatile Raster raster;

    /// <param name="detail">Pixels of the file for a unit of the canvas.</param>
    /// <param name="read">Called, on any thread, when pixels were read.</param>
    public FilePicture(Asset file, int detail, Action read)
    {
        (this.file, this.read) = (file, read);
        using var data = SKData.CreateCopy(file.Read());
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException($"{file.Name} is no picture.");
        if ((long)codec.Info.Width * codec.Info.Height > Largest) throw new InvalidDataException($"{file.Name} is too large.");
        Size = new Vector2(codec.Info.Width, codec.Info.Height) / detail;
        raster = New();
    }

    public Vector2 Size { get; }
    /// <summary>Whether only the file's beginning is sound: then the picture shows nothing.</summary>
    public bool Damaged { get; private set; }
    internal Raster Raster => raster;

    public SKImage Image(float density)
    {
        using var step = raster.Ready ? default : FrameLog.Begin("reads the picture", file.Name);
        while (true)
            if (raster.Use() is { } image) return image;
    }

    public bool Ask(float density)
    {
        if (!raster.Ready) raster.Begin();
        return raster.Ready;
    }

    public bool Await(float density, int milliseconds) => raster.Await(milliseconds);

    private Raster New() => new(Decode, old => Interlocked.CompareExchange(ref raster, New(), old));

    private SKImage Decode()
    {
        var image = Read();
        if (image == null)
        {
            Damaged = true;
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
