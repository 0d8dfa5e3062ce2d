namespace Highmarch.Client;

public sealed partial class GameMain
{
    /// <summary>When the scene was loaded, in seconds since the program's start.</summary>
    internal double levelLoadedAt;

    /// <summary>Asks the server for the data file.</summary>
    public void checkData() { }
}
