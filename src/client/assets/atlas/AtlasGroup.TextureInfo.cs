using Highmarch.Engine;

namespace Highmarch.Client;

public partial class AtlasGroup
{
    /// <summary>One page: a texture with many images.</summary>
    public sealed class TextureInfo
    {
        /// <summary>Updates without use after which a page lets go of its texture.</summary>
        private const int gm_runOverTickCnt = 3;

        public int texIdx;
        /// <summary>The file of the texture.</summary>
        public string name = "";
        /// <summary>The size that the images' places count in.</summary>
        public uint width, height;
        /// <summary>The size of the texture as it was packed.</summary>
        public uint inMemWidth, inMemHeight;

        private readonly bool given;
        private ITexture? m_texHandle;
        private int m_tickCnt;

        public TextureInfo() { }

        /// <summary>A page made from a texture, which stays: nobody could load it again.</summary>
        internal TextureInfo(string name, ITexture texture)
        {
            (given, this.name, m_texHandle) = (true, name, texture);
            (width, height) = (inMemWidth, inMemHeight) = ((uint)MathF.Max(1, MathF.Round(texture.Size.X)), (uint)MathF.Max(1, MathF.Round(texture.Size.Y)));
        }

        /// <summary>The loaded texture or none. Looking at it counts as use.</summary>
        public ITexture? texHandle
        {
            get
            {
                m_tickCnt = 0;
                return m_texHandle;
            }
            set => (m_texHandle, m_tickCnt) = (value, 0);
        }

        /// <summary>The name under which the texture is looked for.</summary>
        internal string AssetName => Path.GetFileNameWithoutExtension(name);

        /// <summary>Lets go of the texture. Its pixels stay where pictures are kept, as long as there is room.</summary>
        public void ClearTexture()
        {
            if (!given) m_texHandle = null;
        }

        internal void Tick()
        {
            if (m_texHandle != null && ++m_tickCnt >= gm_runOverTickCnt) ClearTexture();
        }

        /// <summary>Copies the page for another atlas, without its texture.</summary>
        internal TextureInfo Copy(int place) => new() { texIdx = place, name = name, width = width, height = height, inMemWidth = inMemWidth, inMemHeight = inMemHeight };
    }
}
