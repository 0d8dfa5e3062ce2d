using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Rain over a scene: boxes of drops that fall without end, in two layers, and now and then a flash with thunder.</summary>
public sealed class RainMgr : Component
{
    private const int Columns = 3, Layers = 2, Rows = 3, areaHeight = 32, cachedMinY = -15, fallingSpeed = 15;
    private const float ShortestPause = 30;

    /// <summary>The rain from which all boxes of rain are copied.</summary>
    public SceneObject? rainBox;
    /// <summary>The flash, with its thunder; it hides by itself.</summary>
    public SceneObject? lighting;
    /// <summary>Darkens the scene while it rains.</summary>
    public Sprite? shade;

    private readonly List<(SceneObject Box, int Speed)> rainsBox = [];
    private float lightingTime;

    public bool IsRaining => rainsBox.Count > 0;

    protected override void OnCreate() => SetShade(false);

    public void setEnable(bool on)
    {
        if (!on)
        {
            foreach (var (box, _) in rainsBox) box.Destroy();
            rainsBox.Clear();
        }
        else if (!IsRaining) Build();
        SetShade(on && GameMain.Instance.curSceneLev() is not (GameMain.WORLD_SCENCE_LEVEL or GameMain.AVA_MINIMAP_LEVEL));
        lightingTime = NextFlash();
    }

    private static float NextFlash() => ShortestPause * (1 + Random.Shared.NextSingle());

    private void SetShade(bool on) => shade?.Enabled = on;

    /// <summary>The higher layer is smaller and slower, as if it were farther away.</summary>
    private void Build()
    {
        for (var i = 0; i < Columns; i++)
            for (var layer = 0; layer < Layers; layer++)
                for (var j = 0; j < Rows; j++)
                {
                    if (rainBox?.Copy() is not { } box) return;
                    box.Attach(Object, Keep.Local);
                    (box.Active, box.LocalScale, box.Position) = (true, new(Layers - layer, 1, Layers - layer), new(10 * i - 10, 10 * layer + 30, 15 * j));
                    rainsBox.Add((box, fallingSpeed / (layer + 1)));
                }
    }

    /// <summary>The rain goes along to the city or the fields.</summary>
    public void PlaceFor(int sceneLevel)
    {
        if (sceneLevel is GameMain.CITY_SCENCE_LEVEL or GameMain.FIELD_SCENCE_LEVEL)
        {
            Object.Position = new(sceneLevel == GameMain.CITY_SCENCE_LEVEL ? -5 : -10, 0, 5);
            SetShade(IsRaining);
        }
        else if (sceneLevel is GameMain.WORLD_SCENCE_LEVEL or GameMain.AVA_MINIMAP_LEVEL) SetShade(false);
    }

    protected override void OnFrame()
    {
        if (!IsRaining) return;
        var delta = Stage.Current.Clock.Delta;
        foreach (var (box, speed) in rainsBox)
        {
            var at = box.Position - new Vector3(0, 0, speed * delta);
            box.Position = at.Z < cachedMinY ? at + new Vector3(0, 0, areaHeight) : at;
        }
        if ((lightingTime -= delta) >= 0) return;
        lightingTime = NextFlash();
        if (lighting == null) return;
        lighting.Active = true;
        After(0.3f, () => lighting.Active = false);
        SoundMgr.Instance.PlayEffect("thunder", TextureType.AUDIO);
    }
}
