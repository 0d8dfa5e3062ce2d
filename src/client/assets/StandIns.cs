using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class TextureMgr
{
    public delegate void LoadTextureFinishHandle(bool isOK, string key, ITexture? tex);

    private static ITexture? LoadRemote(string name, LoadTextureFinishHandle? done) => null;
}
