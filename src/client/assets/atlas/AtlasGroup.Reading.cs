/*
 * Turns a binary description into the group's pages, images and names. Read settles the version,
 * then lets ReaderClass take the records one after another from the same reader, so the order of
 * the calls is the file's format. Everything is gathered in local collections, checked and
 * measured, and handed to the group's fields in one step at the end; a failure halfway therefore
 * leaves the old content whole.
 */
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

// Atlas descriptions: pages with their images, then the names. All numbers are little-endian.
public partial class AtlasGroup
{
    /// <summary>
    /// Fills the group from a description. An empty one changes nothing; a damaged one is told in the log, changes nothing either, and gives false.
    /// </summary>
    public bool Read(Stream file)
    {
        var version = file.ReadByte();
        if (version < 0) return true;
        if (version > GM_FILE_VERSION)
        {
            // Old descriptions begin with their folder at once: its length is never 0 or 1.
            version = 0;
            // The byte just read belongs to the length of the folder's name, so it is given back
            // before ReadString needs it. The stream must be able to seek for this.
            file.Seek(-1, SeekOrigin.Current);
        }
        // Leaves the stream open: closing it remains the caller's task.
        using var reader = new BinaryReader(file, Encoding.UTF8, true);
        try
        {
            var rootPath = reader.ReadString();
            List<TextureInfo> pages = [];
            Dictionary<uint, List<Image>> images = [];
            for (var left = reader.ReadUInt32(); left > 0; left--)
            {
                pages.Add(ReaderClass.ReadTextureInfo(reader));
                for (var more = reader.ReadUInt32(); more > 0; more--)
                {
                    var image = ReaderClass.ReadImage(reader, version);
                    // Images are grouped by the page number they carry, not by the page they
                    // follow. Their order in the list matters, for names point to them by
                    // position.
                    if (!images.TryGetValue(image.texIdx, out var list)) images.Add(image.texIdx, list = []);
                    list.Add(image);
                }
            }
            var names = ReaderClass.ReadNames(reader, images);
            foreach (var (page, list) in images)
            {
                // Checked only now, since an image may name a page that comes later in the file.
                if (page >= pages.Count) throw new InvalidDataException($"there is no page {page}.");
                var size = pages[(int)page];
                // Uses the packed size, so no texture has to be loaded. A uvRect of (0, 0, 0.5,
                // 0.5) on a page of 512 packed at 1024 gives the rect (0, 512, 512, 512).
                foreach (var image in list) image.RecalcRect(size.inMemWidth, size.inMemHeight, size.width, size.height);
            }
            (m_name2Idx, m_imgDatasDic, m_rootPath, m_textureInfo) = (names, images, rootPath, pages);
            return true;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or FormatException or ArgumentException)
        {
            Tell("An atlas description is damaged: " + e.Message);
            return false;
        }
    }

    public static class ReaderClass
    {
        public static TextureInfo ReadTextureInfo(BinaryReader reader) => new()
        {
            texIdx = reader.ReadInt32(),
            name = reader.ReadString(),
            width = reader.ReadUInt32(),
            height = reader.ReadUInt32(),
            inMemWidth = reader.ReadUInt32(),
            inMemHeight = reader.ReadUInt32(),
        };

        public static Image ReadImage(BinaryReader reader, int version)
        {
            // Version 0 has no byte of flags: a border always follows, a cborder never.
            var has = version == 0 ? ImageField.HaveBorder : (ImageField)reader.ReadByte();
            // Initializers run from top to bottom, so moving one changes which bytes it reads.
            return new()
            {
                texIdx = reader.ReadUInt32(),
                border = has.HasFlag(ImageField.HaveBorder) ? ReadRectOffset(reader) : default,
                cborder = has.HasFlag(ImageField.HaveCBorder) ? ReadRectOffset(reader) : null,
                uvRect = ReadRect(reader),
            };
        }

        /// <summary>Reads four numbers: left, right, top, bottom.</summary>
        public static RectOffset ReadRectOffset(BinaryReader reader) => new(reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());

        public static RectF ReadRect(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

        internal static Dictionary<string, int[]> ReadNames(BinaryReader reader, Dictionary<uint, List<Image>> images)
        {
            Dictionary<string, int[]> names = [];
            for (var left = reader.ReadUInt32(); left > 0; left--)
            {
                var name = reader.ReadString();
                // Counts numbers, not pairs: 4 means two images.
                var pairs = new int[reader.ReadByte()];
                for (var i = 0; i < pairs.Length; i++) pairs[i] = reader.ReadInt32();
                if (!names.TryAdd(name, pairs)) throw new InvalidDataException($"the image \"{name}\" stands in it twice.");
                // Each pair is a page and a position in its list: 0, 2, 1, 0 means the third image
                // of page 0, then the first of page 1. The casts make negative numbers huge, so
                // they fail as well.
                if (pairs.Length is 0 || pairs.Length % 2 != 0 || pairs.Chunk(2).Any(p => !images.TryGetValue((uint)p[0], out var list) || (uint)p[1] >= list.Count))
                    throw new InvalidDataException($"the name \"{name}\" leads to no image.");
            }
            return names;
        }
    }
}
