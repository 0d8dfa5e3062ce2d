/*
 * Covers how the texture manager turns a name into a picture, sound, text, template or icon, and
 * what it gives when a file is missing or damaged. Each test puts files into the stage's made-up
 * file system, often pictures told apart by their width alone, and then asks the manager for a
 * name. Templates arrive with later frames, so those tests step the stage before they look. The
 * last tests cover names of bundles and a curve drawn into a texture.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client.Tests;

/// <summary>Where things are found by their names.</summary>
public sealed class TextureMgrTests : IDisposable
{
    private readonly TestStage test = new();

    private static TextureMgr Textures => TextureMgr.Instance;

    /// <summary>A PNG file of that size.</summary>
    internal static byte[] Png(int wide, int high = 1, SKColor color = default)
    {
        // Without a colour the picture is fully transparent, which does not matter where only the
        // size is compared.
        using var picture = new SKBitmap(wide, high);
        picture.Erase(color);
        using var file = picture.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    /// <summary>The theme's own folder comes first, then the plain one, then any other, then the painters.</summary>
    [Theory]
    [InlineData(1, false, "low/ Reskin/ Reskin/low/", 90)]
    [InlineData(1, false, "low/ Reskin/ Reskin/low/ plain", 4)]
    [InlineData(1, true, "low/ Reskin/ Reskin/low/ plain", 1)]
    [InlineData(2, false, "low/ Reskin/ Reskin/low/ plain", 2)]
    [InlineData(2, true, "low/ Reskin/ Reskin/low/ plain", 3)]
    [InlineData(2, true, "low/ Reskin/ plain", 4)]
    [InlineData(1, false, "double other", 5)]
    [InlineData(1, false, "other", 6)]
    public void TheFirstFolderThatHasAPictureGivesIt(int theme, bool low, string folders, int width)
    {
        test.Settings.Set("GAMETHEME", theme);
        _Global.LOWENDPRODUCT = low;
        Textures.Painters = _ => new NamedPicture("painted", 90, 1);
        foreach (var folder in folders.Split(' '))
            test.Files.Put(folder switch
            {
                "plain" => "Textures/UI/icon/sword.png",
                "double" => "Textures/UI/icon/sword@2x.png",
                "other" => "Textures/else/sword.png",
                _ => folder + "Textures/UI/icon/sword.png",
            }, Png(folder switch { "low/" => 1, "Reskin/" => 2, "Reskin/low/" => 3, "plain" => 4, "double" => 10, _ => 6 }));
        Assert.Equal(width, Textures.LoadTexture("sword", TextureType.ICON)!.Size.X);
    }

    [Fact]
    public void APictureAndItsFolderMayStandInOneText()
    {
        test.Files.Put("Textures/UI/icon/sword.png", Png(3));
        test.Files.Put("Textures/UI/background/square_black3.png", Png(7));
        var told = new List<string>();
        void Tell(bool found, string key, ITexture? picture) => told.Add($"{found} {key} {picture?.Size.X}");
        Assert.Equal(3, Textures.LoadTexture("sword@" + TextureType.ICON, Tell)!.Size.X);
        // Without a folder the name is not found, though the file exists, and the listener hears
        // of the failure.
        Assert.Null(Textures.LoadTexture("sword", Tell));
        Assert.Null(Textures.LoadTexture("", TextureType.ICON));
        Assert.Equal(["True sword@Textures/UI/icon/ 3", "False sword "], told);
        // Only square_black3 was put there, so the name square_black2 is answered with another
        // file.
        Assert.Equal(7, Textures.LoadTexture("square_black2", TextureType.BACKGROUND)!.Size.X);
    }

    [Fact]
    public void ADamagedOrWrongFileCountsAsMissing()
    {
        test.Files.Put("Textures/UI/icon/text.txt", [1, 2, 3]);
        test.Files.Put("Textures/UI/icon/noise.png", [1, 2, 3]);
        test.Files.Put("Audio/noise.ogg", [1, 2, 3]);
        // Seventy bytes hold the PNG's header but not all its pixels. Such a texture is not null:
        // it reports 400 by 300, while its image is only 1 wide.
        test.Files.Put("Textures/UI/icon/half.png", Png(400, 300, SKColors.Red)[..70]);
        Assert.Null(Textures.LoadTexture("text", TextureType.ICON));
        Assert.Null(Textures.LoadTexture("noise", TextureType.ICON));
        Assert.Null(Textures.LoadAudio("noise", TextureType.AUDIO));
        Assert.Equal([1, 2, 3], Textures.LoadText("text", TextureType.ICON)!.bytes);
        var half = Textures.LoadTexture("half", TextureType.ICON)!;     // its beginning tells the size
        Assert.Equal((new Vector2(400, 300), 1), (half.Size, half.Image(1).Width));
        // Four loads above come to grief, but only three warnings are expected, so one of them
        // passes without a word.
        Assert.Equal(3, test.Log.Lines.Count(line => line.Kind == LogKind.Warning));
    }

    [Fact]
    public void ATemplateComesWithALaterFrameToTheFirstWhoAsked()
    {
        test.Files.Put("Prefabs/flag.xml", "<object name='flag'/>"u8.ToArray());
        var told = new List<string>();
        // The callbacks share the loop's one n, which is 3 by the time they run, hence "3-" and
        // "3flag". The name asked for last is served first, and the second request for flag is
        // dropped while the first is waiting.
        for (var n = 0; n < 3; n++) Textures.LoadMenuPrefabAysn(n == 2 ? "none" : "flag", found => told.Add(n + (found?.Name ?? "-")));
        Assert.Empty(told);
        test.Stage.Step(0.02f);
        test.Stage.Step(0.02f);
        Assert.Equal(["3-", "3flag"], told);
        Textures.LoadMenuPrefabAysn("flag", _ => Assert.Fail("It was cleared."));
        // Clearing forgets the waiting request, so the step after it must not reach the callback
        // that fails the test.
        Textures.Clear();
        test.Stage.Step(0.02f);
    }

    [Fact]
    public void OneWhoFailsWithATemplateHoldsUpNobody()
    {
        var told = new List<string>();
        Textures.LoadMenuPrefabAysn("first", _ => told.Add("first"));
        // Asked for last, it is served first, so its exception comes before the other's turn and
        // could have held it up.
        Textures.LoadMenuPrefabAysn("bad", _ =>
        {
            told.Add("bad");
            throw new InvalidOperationException();
        });
        for (var frames = 0; frames < 4; frames++) test.Stage.Step(0.02f);
        Assert.Equal(["bad", "first"], told);
    }

    [Fact]
    public void AnObjectFileNamesAnIcon()
    {
        ContentObjects.Prepare(test.Stage, name => name == "sword" ? new NamedPicture(name, 9, 9) : null);
        // The second label's icon is misspelt on purpose: it must cause exactly one error, and the
        // object is made all the same.
        test.Files.Put("Prefabs/icons.xml", "<object><Label useTile='true' tile='sword'/><Label tile='sward'/></object>"u8.ToArray());
        var label = test.Stage.Objects.Make("icons")!.Get<Label>()!;
        Assert.Equal("sword", label.tile!.name);
        Assert.Contains("there is no icon \"sward\"", Assert.Single(test.Log.Lines, line => line.Kind == LogKind.Error).Text);
    }

    [Fact]
    public void AnItemWithoutAnIconShowsTheDefaultIcon()
    {
        test.Files["Data/d"] =
            """{"ok":true,"version":"0","data":{"itemlist":{"i1":{"category":1},"i2":{"category":1},"i3":{"category":5},"i4":{"category":5}},"imageResourceData":{"i2":["x","shield"]}}}""";
        Datas.Instance.loadDataFromLocal();
        Textures.Painters = name => name is "i1" or "shield" or "i4" or "i10005" or "icon_default" ? new NamedPicture(name, 9, 9) : null;
        // Item 1 has a picture of its own name, and item 2 gets shield from the image data. Item 3
        // has none and takes i10005, while item 4 of the same category keeps its own i4. Item 5 is
        // not in the data and ends at the default.
        Assert.Equal("i1 shield i10005 i4 icon_default", string.Join(' ', new[] { 1, 2, 3, 4, 5 }.Select(Textures.LoadTileNameOfItem)));
        // Here only the image data counts: item 1 has no entry and gives an empty text, although a
        // picture i1 exists.
        Assert.Equal(("shield", ""), (Textures.LoadTileNameFromSetting("2"), Textures.LoadTileNameFromSetting("1")));
        Assert.Same(Textures.IconSpt, Textures.GetGearSpt());
        Assert.NotSame(Textures.GetWheelGamesSpt(), Textures.GetWheelGamesSpt());
    }

    /// <summary>
    /// The folder is found with regard to upper and lower case: map has one, Map has none. For the
    /// bundle's name, .assetbundle stays, .android is cut off and .ios gives null.
    /// </summary>
    [Theory]
    [InlineData("map.assetbundle", "WorldMap17d3a/Motif_Tile/", "map.assetbundle")]
    [InlineData("Map.assetbundle", null, "Map.assetbundle")]
    [InlineData("map.android", null, "map")]
    [InlineData("map.ios", null, null)]
    public void BundlesAreKnownByTheirNames(string name, string? folder, string? cast) =>
        Assert.Equal((folder, cast), (TextureMgr.otaPackageNameToType(name), TextureMgr.castBundleName(name)));

    [Fact]
    public void ACurvePassesThroughItsPoints()
    {
        var called = 0;
        Textures.RegisterDrawTextureOKFunc(() => called++);
        Textures.m_lineColor = Color.Red;
        Textures.InitCanvas([new(0, 3, 0), new(10, 13, 0), new(20, 3, 0)], 30, 20);
        using var pixels = SKBitmap.FromImage(Textures.m_texure!.Image(1));
        // The curve counts y from the bottom and the bitmap from the top, so in a picture 20 high
        // y = 13 is row 6.
        bool Line(int x, int y) => pixels.GetPixel(x, 19 - y) == SKColors.Red;
        // Three pixels high, downwards from the curve.
        Assert.Equal((true, true, false, false, true, true, 1), (Line(10, 13), Line(10, 11), Line(10, 14), Line(10, 10), Line(20, 3), Line(20, 1), called));
        // A single point makes no curve, and the picture must stay fully transparent.
        Textures.InitCanvas([new(5, 5, 0)], 10, 10);
        Assert.Equal(0, SKBitmap.FromImage(Textures.m_texure!.Image(1)).Pixels.Count(p => p.Alpha > 0));
    }

    public void Dispose() => test.Dispose();
}
