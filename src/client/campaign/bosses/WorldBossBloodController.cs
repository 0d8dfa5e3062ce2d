using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Bars that lie on the screen over the world monsters, for a scene whose figures bear none. The scene says when they are to follow.</summary>
public sealed class WorldBossBloodController : Component
{
    /// <summary>The camera that sees the monsters, and the one that sees the bars.</summary>
    public Camera? mainCamera, uiCamera;
    /// <summary>A template with a "slider", whose bar is as full as the monster is well, and a "Label".</summary>
    public SceneObject? bloodPre;

    private readonly Dictionary<string, SceneObject> bloodObjs = [];

    public void SetMainCamera(Camera camera) => mainCamera = camera;

    /// <summary>Each monster has its bar from then on. Bars are never taken away.</summary>
    public void UpdateBlood()
    {
        if (mainCamera == null || uiCamera == null || bloodPre == null) return;
        foreach (var (key, boss) in WorldBossController.instance.GetBossObjDic())
        {
            if (!boss.Alive) continue;
            if (!bloodObjs.TryGetValue(key, out var bar) || !bar.Alive)
            {
                bloodObjs[key] = bar = bloodPre.Copy(uiCamera.Object);
                (bar.Name, bar.LocalScale, bar.Active) = (key, Vector3.One, true);
            }
            Place(bar, boss);
        }
    }

    private void Place(SceneObject bar, SceneObject boss)
    {
        Vector3 screen;
        using (mainCamera!.Bend()) screen = mainCamera.ToScreen(new(boss.LocalPosition.X, 1, boss.LocalPosition.Z));
        bar.Position = uiCamera!.ToWorld(screen) with { Z = 0 };
        if (WorldBossController.instance.GetWorldBossInfo(bar.Name) is not { } told) return;
        bar.Child("slider")?.Get<PictureRenderer>()?.Material?.Amount = told.blood / 10000f;
        bar.Child("Label")?.Get<Caption>()?.Text = told.HealthText;
    }
}
