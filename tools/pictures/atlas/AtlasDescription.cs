/*
 * Turns pages and images into the binary form of an atlas. The pages come first, each with its own
 * images, and the position of each image within its page is noted on the way; the list of names
 * after them points to images by page and position. The order and width of every write is the
 * format, so a change here needs the same change in the reader.
 */
using System.Text;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Pictures;

/// <summary>A page: its file, the size that places count in, and that of its texture.</summary>
public sealed record PackedPage(string Name, int Width, int Height, int InMemWidth, int InMemHeight);

/// <summary>An image on a page: what was cut off at its edges, what is not stretched, and where it lies, from 0 to 1 with y upwards.</summary>
public sealed record PackedImage(string Name, int Page, RectF Place, RectOffset Cut = default, RectOffset? Edges = null);

/// <summary>Writes what <see cref="AtlasGroup.Read"/> reads. Images of one name are drawn together.</summary>
public static class AtlasDescription
{
    public static byte[] Write(string folder, IReadOnlyList<PackedPage> pages, IReadOnlyList<PackedImage> images)
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file, Encoding.UTF8);
        // Records compare by value, so two images with equal contents would clash as keys;
        // comparing by reference keeps them apart.
        var places = new Dictionary<PackedImage, int>(ReferenceEqualityComparer.Instance);
        writer.Write(AtlasGroup.GM_FILE_VERSION);
        writer.Write(folder);
        writer.Write(pages.Count);
        for (var number = 0; number < pages.Count; number++)
        {
            var page = pages[number];
            writer.Write(number);
            writer.Write(page.Name);
            foreach (var size in (int[])[page.Width, page.Height, page.InMemWidth, page.InMemHeight]) writer.Write(size);
            // Image.Page is an index into pages. An image with a number outside that range is
            // written on no page, and the lookup in places further down then throws.
            var own = images.Where(image => image.Page == number).ToList();
            writer.Write(own.Count);
            for (var place = 0; place < own.Count; place++)
            {
                places.Add(own[place], place);
                Write(writer, own[place]);
            }
        }
        var names = images.GroupBy(image => image.Name).ToList();
        writer.Write(names.Count);
        foreach (var name in names)
        {
            writer.Write(name.Key);
            // Counts the numbers that follow, not the images: three images give 6, a page and a
            // position for each. One byte holds this for up to 127 images of a name.
            writer.Write((byte)(name.Count() * 2));
            foreach (var image in name)
            {
                writer.Write(image.Page);
                writer.Write(places[image]);
            }
        }
        return file.ToArray();
    }

    private static void Write(BinaryWriter writer, PackedImage image)
    {
        // The flags tell the reader which optional blocks follow, so they must agree with the two
        // conditions below. An image with a cut and no edges has four whole numbers before its
        // place, one with neither has none.
        var has = (image.Cut.IsEmpty
            ? AtlasGroup.ImageField.None
            : AtlasGroup.ImageField.HaveBorder) | (image.Edges == null ? AtlasGroup.ImageField.None : AtlasGroup.ImageField.HaveCBorder);
        writer.Write((byte)has);
        writer.Write(image.Page);
        if (!image.Cut.IsEmpty) Write(writer, image.Cut);
        if (image.Edges is { } edges) Write(writer, edges);
        foreach (var part in (float[])[image.Place.X, image.Place.Y, image.Place.Width, image.Place.Height]) writer.Write(part);
    }

    private static void Write(BinaryWriter writer, RectOffset offset)
    {
        // Sides are stored as whole numbers and a fraction is dropped: 2.5 becomes 2.
        foreach (var side in (float[])[offset.Left, offset.Right, offset.Top, offset.Bottom]) writer.Write((int)side);
    }
}
