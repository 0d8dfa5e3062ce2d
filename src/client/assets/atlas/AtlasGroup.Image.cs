using Highmarch.Engine;

namespace Highmarch.Client;

public partial class AtlasGroup
{
    /// <summary>What a description tells of an image beside its place.</summary>
    [Flags]
    public enum ImageField : byte { None = 0, HaveBorder = 1, HaveCBorder = 2 }

    /// <summary>One image of a page. Empty edges were cut off when it was packed.</summary>
    public sealed class Image
    {
        public uint texIdx;
        /// <summary>The image in the texture, in its pixels, y downwards.</summary>
        public RectF rect;
        /// <summary>How much was cut off at the edges, in pixels of the texture.</summary>
        public RectOffset border;
        /// <summary>The image in the page from 0 to 1, y upwards.</summary>
        public RectF uvRect;
        /// <summary>The image with its cut edges, in pixels of the texture.</summary>
        public RectF OrgRect;
        /// <summary>The parts of the whole image that are not stretched.</summary>
        public RectOffset? cborder;
        /// <summary>The whole image in the page's own units: its natural size.</summary>
        public RectF LogicRect;

        // The edges as the description tells them. Each measuring begins with these, so that it may be repeated.
        private RectOffset packedBorder;
        private RectOffset? packedCBorder;
        private bool measured;

        /// <summary>Reckons the rectangles for a texture of that size, on a page that counts as that large.</summary>
        internal void RecalcRect(float texWidth, float texHeight, float pageWidth, float pageHeight)
        {
            if (!measured) (packedBorder, packedCBorder, measured) = (border, cborder, true);
            var place = new RectF(uvRect.X * pageWidth, pageHeight - (uvRect.Y + uvRect.Height) * pageHeight, uvRect.Width * pageWidth, uvRect.Height * pageHeight);
            LogicRect = packedBorder.Add(place);
            float x = texWidth / pageWidth, y = texHeight / pageHeight;
            rect = new(place.X * x, place.Y * y, place.Width * x, place.Height * y);
            border = Scaled(packedBorder, x, y);
            cborder = packedCBorder is { } edges ? Scaled(edges, x, y) : null;
            OrgRect = border.Add(rect);
        }

        private static RectOffset Scaled(RectOffset r, float x, float y) => new((int)(r.Left * x), (int)(r.Right * x), (int)(r.Top * y), (int)(r.Bottom * y));

        internal Image Copy(uint page)
        {
            var copy = (Image)MemberwiseClone();
            copy.texIdx = page;
            return copy;
        }

        /// <summary>Where the image itself lands when the whole one, with its cut edges, fills a place.</summary>
        public RectF GetRealRect(RectF position)
        {
            float x = position.Width / OrgRect.Width, y = position.Height / OrgRect.Height;
            return new(position.X + x * border.Left, position.Y + y * border.Top, position.Width - x * border.Horizontal, position.Height - y * border.Vertical);
        }

        /// <summary>Where an image with unstretched parts lands. The parts become those of the image without its cut edges.</summary>
        public RectF GetRealRect(ref RectOffset? ro, RectF position)
        {
            if (ro is not { } parts) return GetRealRect(position);
            var r = position;
            if (Hidden(ref parts.Left, border.Left)) (r.X, r.Width) = (r.X + border.Left, r.Width - border.Left);
            if (Hidden(ref parts.Top, border.Top)) (r.Y, r.Height) = (r.Y + border.Top, r.Height - border.Top);
            var (right, bottom) = (parts.Right, parts.Bottom);
            if (Hidden(ref parts.Right, border.Right)) r.Width -= border.Right - right;
            if (Hidden(ref parts.Bottom, border.Bottom)) r.Height -= border.Bottom - bottom;
            ro = parts;
            return r;
        }

        /// <summary>Takes the cut edge off an unstretched part; true when nothing is left of it.</summary>
        private static bool Hidden(ref float part, float cut)
        {
            var hidden = part < cut;
            part = hidden ? 0 : part - cut;
            return hidden;
        }
    }
}
