/*
 * Writes descriptions of atlases with AtlasDescription, or byte by byte, and reads them back
 * through TileSprite. Some tests check the measures that come out of an image's part of its page,
 * its trimmed edges and its unstretched parts. Others damage the bytes and expect an atlas without
 * pages instead of an exception. The last ones lay a newer description over an older one, where
 * pages are matched by name and their numbers have to be translated.
 */
using Highmarch.Engine;
using Highmarch.Pictures;

namespace Highmarch.Client.Tests;

/// <summary>Descriptions of atlases: what they tell, what is damaged in them, and newer ones over older ones.</summary>
public sealed class AtlasTests : IDisposable
{
    /// <summary>
    /// The page measures 512 units, but its texture has 256 pixels, so a length in units is twice
    /// that in pixels.
    /// </summary>
    private static readonly PackedPage Page = new("pages.png", 512, 512, 256, 256);

    private readonly TestStage test = new();

    private static TileSprite Read(byte[] description) => TileSprite.CreateSprite(new TextAsset("test", description));

    private static TileSprite Atlas(PackedPage[] pages, params PackedImage[] images) => Read(AtlasDescription.Write("art/atlas", pages, images));

    /// <summary>
    /// Half the page is 256 units and 128 pixels. Trimmed edges widen the rectangle in units: 2 on
    /// both sides gives 256 + 2 + 2 = 260, beginning at -2. In pixels the edges are halved and the
    /// fraction is dropped, so 3 becomes 1. The unstretched parts go from 8 to 4 in the same way.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, "0,0,256,256", "0,0,128,128", 0)]
    [InlineData(2, 2, 2, 2, "-2,-2,260,260", "0,0,128,128", 1)]
    [InlineData(3, 3, 3, 3, "-3,-3,262,262", "0,0,128,128", 1)]
    public void AnImageIsMeasuredInUnitsAndInPixelsOfItsTexture(int left, int right, int top, int bottom, string logic, string pixels, int scaled)
    {
        var image = Atlas([Page], new PackedImage("a", 0, new(0, 0.5f, 0.5f, 0.5f), new(left, right, top, bottom), new(8, 8, 8, 8))).ImgDatasDic![0][0];
        for (var again = 0; again < 2; again++)
        {
            Assert.Equal((logic, pixels, new RectOffset(scaled, scaled, scaled, scaled), new RectOffset(4, 4, 4, 4)),
                (image.LogicRect.ToString(), image.rect.ToString(), image.border, image.cborder!.Value));
            image.RecalcRect(256, 256, 512, 512);   // measuring again changes nothing
        }
    }

    [Fact]
    public void ATrimmedImageLandsWhereTheWholeOnePutsIt()
    {
        var image = new AtlasGroup.Image { OrgRect = new(0, 0, 100, 50), border = new(10, 0, 5, 5) };
        // The target is twice the original size, so the trimmed edges double too: 10 on the left
        // moves x to 20 and leaves 180 of 200, and 5 above and below leave 80 of 100.
        Assert.Equal(new(20, 10, 180, 80), image.GetRealRect(new(0, 0, 200, 100)));
    }

    /// <summary>
    /// An edge of 4 lies within the 6 that were trimmed: nothing of it is left, and the place
    /// begins at 6. Of an edge of 10, 4 remain, and the place keeps its full width.
    /// </summary>
    [Theory]
    [InlineData(4, "6,0,94,50", 0)]
    [InlineData(10, "0,0,100,50", 4)]
    public void UnstretchedPartsLoseWhatWasTrimmed(int edge, string place, int left)
    {
        var image = new AtlasGroup.Image { OrgRect = new(0, 0, 100, 50), border = new(6, 0, 0, 0) };
        RectOffset? edges = new RectOffset(edge, 0, 0, 0);
        Assert.Equal((place, left), (image.GetRealRect(ref edges, new(0, 0, 100, 50)).ToString(), (int)edges!.Value.Left));
    }

    /// <summary>Without a version it begins with its folder, and each image has trimmed edges.</summary>
    [Fact]
    public void AnOldDescriptionIsReadToo()
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("art");
        writer.Write(1);
        writer.Write(0);
        writer.Write("page.png");
        // The last four are the trimmed edges left, right, top and bottom. The full rectangle
        // therefore begins at -1,-3 and measures 64 + 1 + 2 = 67 by 64 + 3 + 4 = 71.
        foreach (var size in (int[])[64, 64, 64, 64, 1, 0, 1, 2, 3, 4]) writer.Write(size);
        foreach (var part in (float[])[0, 0, 1, 1]) writer.Write(part);
        writer.Write(1);
        writer.Write("sword");
        // The types count as much as the values here: one byte and then eight are written, and
        // another width would shift whatever is read after it.
        writer.Write((byte)2);
        writer.Write(0L);
        var atlas = Read(file.ToArray());
        Assert.Equal(("art", new(-1, -3, 67, 71)), (atlas.RootPath, atlas.GetFullRect("sword")));
    }

    [Fact]
    public void ADescriptionThatIsCutOffOrWrongLeavesTheGroupEmpty()
    {
        var sound = AtlasDescription.Write("art", [Page, Page with { Name = "other.png" }], [new("a", 0, new(0, 0, 1, 1)), new("b", 1, new(0, 0, 1, 1), new(1, 1, 1, 1))]);
        Assert.True(Read(sound).IsTileExist("b"));
        // Any beginning of the file, from no bytes to all but the last, must be refused as a whole
        // and not read in part.
        for (var length = 0; length < sound.Length; length++) Assert.Null(Read(sound[..length]).TextureInfos);
        // The fixed seed gives the same 3000 damaged files in each run, so a failure can be
        // repeated.
        var random = new Random(5);
        for (var n = 0; n < 3000; n++)      // whatever stands in it: it is read or refused, and never fails while drawing
        {
            var broken = sound.ToArray();
            broken[random.Next(broken.Length)] = (byte)random.Next(256);
            var atlas = Read(broken);
            // A refused file has no names and passes; in one that was read, each name must lead to
            // a tile.
            foreach (var name in atlas.Name2Idx?.Keys ?? []) Assert.NotNull(atlas.FindTile(name));
        }
        var twice = AtlasDescription.Write("art", [Page], [new("aa", 0, new(0, 0, 1, 1)), new("ab", 0, new(0, 0, 1, 1))]);
        // Turns "ab" into a second "aa" on the same page without changing a length, so the double
        // name is the one thing wrong.
        twice[Array.LastIndexOf(twice, (byte)'b')] = (byte)'a';
        // Emptied because the damaged files above may have logged too, and exactly one line is
        // expected from the next reading.
        test.Log.Lines.Clear();
        Assert.Null(Read(twice).TextureInfos);
        Assert.Equal(LogKind.Error, Assert.Single(test.Log.Lines).Kind);
    }

    [Fact]
    public void ANewerDescriptionBringsChangedPagesAndNewOnes()
    {
        PackedPage first = Page with { Name = "0.png" }, second = Page with { Name = "1.png" }, third = Page with { Name = "2.png" };
        RectF old = new(0, 0, 0.5f, 0.5f), newer = new(0.5f, 0, 0.5f, 0.5f);
        // Combine changes the atlas it is called on, so the second half needs a fresh one.
        TileSprite Own() => Atlas([first, second], new("a", 0, old), new("b", 1, old));
        // Pages in another order are the same pages; one at its old place counts only when it was changed.
        var update = Atlas([first, third, second], new("a", 0, newer), new("b", 2, newer), new("c", 1, newer), new("ac", 0, newer), new("ac", 1, newer));
        var atlas = Own();
        atlas.Combine(update, []);
        // Page 0.png stands first in both and is not named as changed, so "a" keeps its old place,
        // and "ac", which lies partly on it, is left out.
        Assert.Equal(("0,0,0.5,0.5", "0.5,0,0.5,0.5", "0.5,0,0.5,0.5", false), (Place("a"), Place("b"), Place("c"), atlas.IsTileExist("ac")));
        Assert.Equal(["0.png", "1.png", "2.png"], atlas.TextureInfos!.Select(page => page.name));
        // Page 2.png is number 1 in the update but was added here as the third, so the image's
        // page number has to become 2.
        Assert.Equal(2u, atlas.FindTile("c")!.prop!.texIdx);
        atlas = Own();
        atlas.Combine(update, ["0.png"]);
        Assert.Equal(("0.5,0,0.5,0.5", true), (Place("a"), atlas.IsTileExist("ac")));
        Assert.Equal([0u, 2u], atlas.FindTile("ac")!.TileNodes.Select(node => node.prop!.texIdx));
        atlas.Combine(new TileSprite(), ["0.png"]);
        Assert.Equal(3, atlas.TextureInfos!.Count);

        string Place(string name) => atlas.GetRelativeSourceRect(name).ToString();
    }

    [Fact]
    public void APageThatComesTwiceKeepsItsFirstEntry()
    {
        var atlas = Atlas([Page, Page], new("a", 0, new(0, 0, 1, 1)), new("b", 1, new(0, 0, 1, 1)), new("c", 1, new(0, 0, 1, 1)));
        // Both pages have one name. The first keeps its image "a"; the counts of 2 in the log
        // belong to the second entry, with "b" and "c", which is passed over.
        var update = Assert.Single(AtlasGroup.GetAtlasGroupUpdateInfo(atlas.TextureInfos!, atlas.ImgDatasDic!, atlas.Name2Idx!)).Value;
        Assert.Equal([["a", "0", "0"]], update.name2IdxList);
        Assert.EndsWith("pages.png imgData.Count = 2 name2IdxList.Count = 2", Assert.Single(test.Log.Lines).Text);
    }

    public void Dispose() => test.Dispose();
}
