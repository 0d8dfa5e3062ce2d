using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class GhostMap
{
    /// <summary>One map: two bytes for each tile, row after row.</summary>
    public sealed class DataSet(string stem, int side)
    {
        private const int LevelBits = 5, LevelMask = 31, OwnerMask = 3;

        private readonly byte[] m_data = new byte[side * side], m_data2 = new byte[side * side];
        private bool m_bUpdate;
        private int m_curWorld = -1;

        /// <summary>The owner's mark is 1 where somebody holds the tile, else 0.</summary>
        public void SetData(int x, int y, int motif, int level, int owner)
        {
            if (Index(x, y) is not (>= 0 and var index)) return;
            var (kind, rest) = ((byte)BigTypeToSmallType(motif), (byte)((owner << LevelBits) | (level & LevelMask)));
            m_bUpdate |= m_data[index] != kind || m_data2[index] != rest;
            (m_data[index], m_data2[index]) = (kind, rest);
        }

        /// <summary>The kind of land that a tile was last seen as. This, its level and its owner are -1 where nothing is known.</summary>
        public int GetTileMotif(int x, int y) => Index(x, y) is >= 0 and var index ? SmallTypeToBigType(m_data[index]) : -1;
        public int GetTileLevel(int x, int y) => Second(x, y) is >= 0 and var value ? value & LevelMask : -1;
        public int GetTileUserID(int x, int y) => Second(x, y) is >= 0 and var value ? (value >> LevelBits) & OwnerMask : -1;

        private int Second(int x, int y) => Index(x, y) is >= 0 and var index && m_data2[index] != INVALIDDATA ? m_data2[index] : -1;
        private int Index(int x, int y) => x < 1 || y < 1 || x > side || y > side ? -1 : (y - 1) * side + x - 1;

        public void ClearData()
        {
            Array.Fill(m_data, INVALIDDATA);
            Array.Fill(m_data2, INVALIDDATA);
        }

        /// <summary>False where this world's files are missing or damaged: then all is forgotten.</summary>
        public bool ReadFromFile()
        {
            (m_curWorld, m_bUpdate) = (Datas.Instance.worldid(), false);
            return Read(1, m_data) && Read(2, m_data2);
        }

        private bool Read(int part, byte[] into)
        {
            var path = PathOf(part);
            try
            {
                if (!File.Exists(path)) return false;
                var bytes = File.ReadAllBytes(path);
                if (bytes.Length == into.Length)
                {
                    bytes.CopyTo(into, 0);
                    return true;
                }
                File.Delete(path);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                _GlobalLog.LogWarning($"The map's memory can't be read: {e.Message}");
            }
            return false;
        }

        /// <summary>Writes what has changed; after a failure the next call tries again.</summary>
        public void WriteToFile()
        {
            if (m_curWorld == -1) m_curWorld = Datas.Instance.worldid();
            if (!m_bUpdate) return;
            try
            {
                SafeFile.Write(PathOf(1), m_data);
                SafeFile.Write(PathOf(2), m_data2);
                m_bUpdate = false;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                _GlobalLog.LogWarning($"The map's memory can't be written: {e.Message}");
            }
        }

        private string PathOf(int part) => Path.Combine(_Global.ApplicationPersistentDataPath, "txt", $"{stem}{_Global.GetString(m_curWorld)}_{_Global.GetString(part)}.bytes");
    }
}
