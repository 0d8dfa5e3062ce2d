using System.Numerics;
using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Pictures;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>The atlas of icons as a grown game has it, 1,500 images on 8 pages, and pictures drawn as one.</summary>
public static class AssetsBench
{
    private static readonly TextAsset Icons = new("Icons", AtlasDescription.Write("art",
        [.. Enumerable.Range(0, 8).Select(page => new PackedPage($"Icons{page}.png", 1024, 1024, 1024, 1024))],
        [.. Enumerable.Range(0, 1500).Select(i => new PackedImage("i" + i, i % 8, new(i / 8 % 14 / 14f, i / 112 / 14f, 0.07f, 0.07f), new(1, 2, 3, 4)))]));

    private static void New()
    {
        Stage.Current = new Stage { Services = TablesBench.Services(Path.GetTempPath()) };
        Stage.Current.Pictures = name => Page;
    }

    private static readonly ITexture Page = new DrawnPicture(1024, 1024, static canvas => canvas.Clear(SKColors.SaddleBrown));

    /// <summary>The built-in description and a newer one in which every page has changed. The aim is 20 ms.</summary>
    public static Action ReadAndMergeAtlas()
    {
        New();
        string[] changed = [.. Enumerable.Range(0, 8).Select(page => $"Icons{page}.png")];
        return () => TileSprite.CreateSprite(Icons).Combine(TileSprite.CreateSprite(Icons), changed);
    }

    /// <summary>What a screen does that keeps no tiles.</summary>
    public static Action GetTile300()
    {
        New();
        var atlas = TileSprite.CreateSprite(Icons);
        var names = Enumerable.Range(0, 300).Select(i => "i" + i * 5).ToArray();
        return () =>
        {
            foreach (var name in names) atlas.GetTile(name);
        };
    }

    /// <summary>A wheel of fortune of 60 pictures, turned each frame. Nothing is built anew.</summary>
    public static Action TurningWheel()
    {
        New();
        var atlas = TileSprite.CreateSprite(Icons);
        var wheel = new RenderRectMaker { Cache = { SourceGroup = atlas } };
        for (var i = 0; i < 60; i++)
        {
            var angle = i % 12 * MathF.Tau / 12;
            wheel.Add(new RectF(MathF.Sin(angle) * (60 + i / 12 * 40) - 30, -MathF.Cos(angle) * (60 + i / 12 * 40) - 30,
                60, 60), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle), atlas.GetTile("i" + i * 8));
        }
        var painter = new SkiaPainter();
        var gui = Gui.Current = new(painter);
        var surface = SKSurface.Create(new SKImageInfo(640, 960, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        Action draw = wheel.Cache.Draw;
        var turn = 0f;
        return () =>
        {
            wheel.Cache.VSMatrix = Matrix3x2.CreateRotation(turn += 0.01f) * Matrix3x2.CreateTranslation(320, 480);
            painter.Begin(surface.Canvas);
            gui.Repaint(default, draw);
            painter.End();
        };
    }

    /// <summary>The index of 5,000 pictures from the web, as it is saved while one arrives. The aim is 10 ms.</summary>
    public static Action SaveRemoteIndex()
    {
        var cache = RemoteFiles();
        return cache.WriteIndex;
    }

    /// <summary>The same index at the next start.</summary>
    public static Action ReadRemoteIndex()
    {
        RemoteFiles().WriteIndex();
        return () => _ = new RemoteFileMgr(RemoteFolder, null!);
    }

    private static readonly string RemoteFolder = Path.Combine(Path.GetTempPath(), "highmarch-bench-remote");

    private static RemoteFileMgr RemoteFiles()
    {
        if (Directory.Exists(RemoteFolder)) Directory.Delete(RemoteFolder, true);
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            if (Directory.Exists(RemoteFolder)) Directory.Delete(RemoteFolder, true);
        };
        var cache = new RemoteFileMgr(RemoteFolder, null!);
        for (var i = 0; i < 5000; i++) cache.DownloadFile($"https://pictures.example.org/heads/{i}.png", $"https://pictures.example.org/heads/{i}.png");
        return cache;
    }
}
