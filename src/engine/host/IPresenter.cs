using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>Brings a picture into the window. Drawing code never knows which presenter it is.</summary>
internal interface IPresenter : IDisposable
{
    /// <summary>Whether showing a frame waits for the screen.</summary>
    bool Synced { get; }
    /// <summary>The window's pixels are new ones: at the start and after each change of size.</summary>
    void Resize(int width, int height);
    void Show(in Fit fit, Action<SKCanvas> draw);
}
