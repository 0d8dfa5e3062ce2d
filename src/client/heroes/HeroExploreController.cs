using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The seer's cave. While the game runs, whoever rubs the orb lights one fire after the other: what counts is how far the pointer travels.
/// </summary>
public sealed class HeroExploreController : SlotBuildController
{
    // The phases of a game; any other number leads back to the city.
    public const int Reset = 0, Play = 1, Result = 2, Hidden = 3, Leave = 4;

    /// <summary>Half the height that shows, where the whole width shows 132 units.</summary>
    private const float HalfWidth = 66;

    /// <summary>How many pixels of a picture make a unit of the screen: the scene is painted for its camera.</summary>
    private const float PictureScale = 4.8f;

    /// <summary>What shows in a phase: the cave, the sleeping orb, the orb awake, the altar, the flash at the end. A wide window always shows the cave beside the page.</summary>
    private static readonly bool[][] shown = [
        [true, true, false, true, false], [true, false, true, true, false],
        [true, false, true, true, true], [true, false, false, false, false]];

    private static readonly Vector2 nowhere = new(-1);

    public Camera sceneCamera = null!;
    public SceneObject[] component = [], fire = [], fireExplode = [], fireLine = [];
    /// <summary>The glow that follows the pointer.</summary>
    public SceneObject moveEffectTrans = null!;
    public float speedScale = 1;

    private int currentStatus, fireCount;
    /// <summary>How far the pointer must have moved for each fire, in widths of the screen.</summary>
    private float[] fireCondition = [];
    private float sumDistance, sumScreenWidth;
    private Vector2 lastPosition = nowhere;

    /// <summary>How many fires burn.</summary>
    public int GetSpeed() => fireCount;
    public void SetSpeed(int speed) => fireCount = speed;

    protected override void OnCreate()
    {
        curCamera = sceneCamera;
        sceneCamera.Object.Attach(null, Keep.World);
        var screen = Stage.Current.Screen;
        sceneCamera.Size = screen.Y * HalfWidth / screen.X;
        Arrive(GameMain.HERO_EXPLORE_LEVEL, 0);
        GameMain.Instance.RefreshSceneMusic();
    }

    /// <summary>Does nothing: the player can't zoom this scene.</summary>
    protected override void actScale() { }

    protected override bool Painted(IReadOnlyCollection<Needed> pictures) => Painted(pictures.Select(it => it.Picture), PictureScale);

    public void ChangeStatus(int status)
    {
        currentStatus = status;
        if (status is < Reset or > Hidden)
        {
            GameMain.Instance.loadLevel(GameMain.CITY_SCENCE_LEVEL);
            return;
        }
        for (var i = 0; i < component.Length; i++) component[i].Active = shown[status][i];
        if (status == Reset) Begin();
        if (status != Play) moveEffectTrans.Active = false;
        if (status is Reset or Hidden) Light(0);
    }

    private void Begin()
    {
        var row = GameMain.GdsManager.GetGds<GDS_HeroCommon>()?.GetItemById(1);
        var luck = row == null ? 0 : _Global.GetRandNumber(-row.EXPLORE_OFFSET, row.EXPLORE_OFFSET);
        fireCondition = [.. (row?.EXPLORE_FIRE ?? "").Split('_', StringSplitOptions.RemoveEmptyEntries).Select(part => _Global.FLOAT(part) * (luck + 100) / 100)];
        (fireCount, sumDistance, sumScreenWidth, lastPosition) = (0, 0, 0, nowhere);
    }

    protected override void OnFrame()
    {
        if (currentStatus != Play) return;
        var input = Stage.Current.Input;
        if (input.Held())
        {
            if (lastPosition != nowhere) sumDistance += Vector2.Distance(lastPosition, input.Pointer) * speedScale;
            lastPosition = input.Pointer;
            ShowSparks();
        }
        sumScreenWidth = sumDistance / Stage.Current.Screen.X;
        UpdateFire();
    }

    private void ShowSparks()
    {
        moveEffectTrans.Active = true;
        var at = sceneCamera.ToWorld(new(lastPosition, 1));
        moveEffectTrans.Position = at with { Y = moveEffectTrans.Position.Y };
    }

    /// <summary>Lights as many fires as the way is worth; none goes out again.</summary>
    public void UpdateFire()
    {
        var count = 0;
        while (count < fireCondition.Length && sumScreenWidth >= (int)fireCondition[count]) count++;
        count = Math.Min(count, fire.Length);
        if (count <= fireCount) return;
        fireCount = count;
        PlayAutoFire();
    }

    /// <summary>Shows as many fires as count.</summary>
    public void PlayAutoFire()
    {
        Light(fireCount);
        SoundMgr.Instance.PlayEffect("wyx_hero_orbfire", TextureType.AUDIO_HERO);
    }

    private void Light(int count)
    {
        foreach (var parts in (SceneObject[][])[fire, fireExplode, fireLine])
            for (var i = 0; i < parts.Length; i++) parts[i].Active = i < count;
    }
}
