using Highmarch.Engine;

namespace Highmarch.Client;

// A scene that has just been loaded.
public abstract partial class GestureController
{
    /// <summary>A picture, and how many of its units show on one unit of the scene.</summary>
    protected readonly record struct Needed(ITexture Picture, float Units = PictureRenderer.PictureUnits);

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
        for (var end = stage.Clock.Now + Patience; stage.Clock.Now < end && !(Painted(pictures) & MenuMgr.Instance?.IsPainted != false);) yield return null;
        if (Alive) yield return Engine.Wait.For(GameMain.Instance.onLevelLoaded(level, this));
    }

    /// <summary>Does a share of what the first frame would have to do, once it is known what the scene will show; whether nothing is left of it.</summary>
    public virtual bool IsPrepared() => true;

    /// <summary>The pictures that must be ready before the scene is shown.</summary>
    protected virtual IEnumerable<Needed> FirstPictures() =>
        Object.All<PictureRenderer>(true).Where(it => it.Shown != null).Select(it => new Needed(it.Shown!, it.UnitsShown));

    /// <summary>Asks for pictures as they show now; whether all are ready.</summary>
    protected virtual bool Painted(IReadOnlyCollection<Needed> pictures) => Painted(pictures, curScaleFactor);

    /// <summary>Asks for pictures as they show at a zoom; whether all are ready.</summary>
    protected static bool Painted(IEnumerable<Needed> pictures, float scale)
    {
        var stage = Stage.Current;
        return pictures.Count(it => !it.Picture.Ask(SceneCanvas.Detail(stage.Screen.Y / (2 * scale) / it.Units * stage.Density, stage.Density))) == 0;
    }

    protected static bool Painted(IEnumerable<ITexture> pictures, float scale) => Painted(pictures.Select(picture => new Needed(picture)), scale);
}
