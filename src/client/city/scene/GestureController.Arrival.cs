using Highmarch.Engine;

namespace Highmarch.Client;

// A scene that has just been loaded.
public abstract partial class GestureController
{
    /// <summary>Seconds that a scene waits for its pictures at most.</summary>
    internal const double Patience = 10;

    /// <summary>Whether the pictures are there with which the scene comes to the front; otherwise they are asked for.</summary>
    internal bool IsPainted => Painted(FirstPictures().Distinct().ToList());

    /// <summary>Comes to the front as soon as its pictures are painted: until then the loading screen, or the scene before, goes on undisturbed.</summary>
    protected void Arrive(int level, float scale)
    {
        if (scale > 0) curScaleFactor = scale;
        actScale();
        SetShown(false);                                    // the camera of the scene before would see it
        GameMain.Instance.Run(Appear(level));
    }

    private IEnumerator<Engine.Wait?> Appear(int level)
    {
        var stage = Stage.Current;
        var pictures = FirstPictures().Distinct().ToList();
        for (var end = stage.Clock.Now + Patience; stage.Clock.Now < end && !Painted(pictures);) yield return null;
        if (Alive) yield return Engine.Wait.For(GameMain.Instance.onLevelLoaded(level, this));
    }

    /// <summary>Does a share of what the first frame would have to do, once it is known what the scene will show; whether nothing is left of it.</summary>
    public virtual bool IsPrepared() => true;

    /// <summary>The pictures that must be ready before the scene is shown.</summary>
    protected virtual IEnumerable<ITexture> FirstPictures() => Object.All<Sprite>(true).Select(sprite => sprite.Shown).OfType<ITexture>();

    /// <summary>Asks for pictures as they show now; whether all are ready.</summary>
    protected virtual bool Painted(IReadOnlyCollection<ITexture> pictures) => Painted(pictures, curScaleFactor);

    /// <summary>Asks for pictures as they show at a zoom; whether all are ready.</summary>
    protected static bool Painted(IEnumerable<ITexture> pictures, float scale)
    {
        var stage = Stage.Current;
        var density = SceneCanvas.Detail(stage.Screen.Y / (2 * scale) / PictureRenderer.PictureUnits * stage.Density, stage.Density);
        return pictures.Count(picture => !picture.Ask(density)) == 0;
    }
}
