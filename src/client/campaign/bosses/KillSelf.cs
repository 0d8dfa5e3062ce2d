using System.Numerics;
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>A world monster's figure on the map: what it does, how it feels, where it looks, and its end.</summary>
public sealed class KillSelf : Component, IUpright
{
    private const int Gone = 4, Unset = 10000, NoSkin = -1, OtherSkin = 1, Steps = 2;
    private const float Width = 620, FireWidth = 420, TurnSpeed = 200, Breath = 1.1f, Bite = 0.35f, Roar = 1.6f, Before = 0.8f;
    /// <summary>How many of a hundred breaths end with a snap at a fly.</summary>
    private const int Flies = 20;

    /// <summary>What it was told last. The figure follows in the next frame.</summary>
    public int state = WorldBossAnimationState.normal, action = WorldBOssAnimationAction.idle, parameter, fromPlayerSkinId = NoSkin;
    /// <summary>A state and a yaw that the scene sets: each is taken over once.</summary>
    public int statechange = -1, statebase = -1;
    /// <inheritdoc cref="statechange"/>
    public float rotachange = Unset, rotabase = Unset;

    private WorldBossBlood? blood;
    private readonly Dictionary<(string Mood, int Way, int Step), ITexture?> pictures = [];
    private ITexture? last;
    private float yaw;
    private double roarsUntil, bitesUntil, breathes;
    private bool removed;

    /// <summary>The tile on which the beast stands.</summary>
    public (int X, int Y) Tile { get; internal set; }
    /// <summary>Where the beast is drawn: it is so large that it covers what lies on the tiles right before its own.</summary>
    public float X => Tile.X - Before;
    /// <inheritdoc cref="X"/>
    public float Y => Tile.Y + Before;
    /// <summary>How it moves now: when it rests by chance, when it is hit by the side that was hit.</summary>
    public int Shown { get; private set; }
    /// <summary>Whether its shell burns, from the attack of a usual army; the next one is for armies with engines.</summary>
    public bool beijiFire { get; private set; }
    /// <inheritdoc cref="beijiFire"/>
    public bool beijiFire_Trojan { get; private set; }
    /// <summary>The beast's mood: calm, angry, weak or dead.</summary>
    public string Mood { get; private set; } = "calm";

    private static double Now => Stage.Current.Clock.Now;

    protected override void OnStart()
    {
        blood = Object.Child("blood")?.Get<WorldBossBlood>();
        yaw = Object.LocalAngles.Y;
    }

    public void PlayBossAni(int state, int action, int parameter, int fromPlayerSkinId) =>
        (this.action, this.parameter, this.fromPlayerSkinId) = (action, parameter, fromPlayerSkinId);

    /// <summary>Has the beast painted as the map will show it: on the first look it would be missing for seconds.</summary>
    internal static void PaintAhead(PBMsgWorldBossSocket boss)
    {
        for (var step = 1; step <= 2 * Steps; step++)
            MapController.IsReady(PictureName(MoodOf(boss.status), WayOf(WorldBossController.GetLoacalRotation(boss.direction).Y), step), Width);
    }

    private static string MoodOf(int state) => state switch { WorldBossAnimationState.mad => "angry", WorldBossAnimationState.awake => "weak", _ => "calm" };
    /// <summary>Seen from above a yaw runs with the clock; one of 0 looks to the upper left.</summary>
    private static int WayOf(float yaw) => ((int)MathF.Round(3 - yaw / 45) % 8 + 8) % 8;
    private static string PictureName(string mood, int way, int step) =>
        mood == "fire" ? "beast_fire_" + _Global.GetString(step) : $"beast_{mood}_{_Global.GetString(way)}_{_Global.GetString(step)}";

    /// <summary>How it feels shows in its looks. Whoever makes it angry hears that.</summary>
    public void SetBossState(int state)
    {
        this.state = state;
        Mood = MoodOf(state);
        if (state == WorldBossAnimationState.mad) roarsUntil = Now + Roar;
    }

    /// <summary>Lets the beast turn on its feet, unless it looks there already.</summary>
    public void SetBossRotation(Vector3 angles)
    {
        if ((angles.Y + 720) % 360 != (Object.LocalAngles.Y + 720) % 360) Object.LocalAngles = angles;
    }

    /// <summary>Takes the dead beast away after a moment.</summary>
    public void Kill()
    {
        if (!removed) After(2.5f, reallyKill);
        removed = true;
    }

    public void reallyKill() => Object.Destroy();

    protected override void OnFrame()
    {
        if (statechange != statebase) SetBossState(statebase = statechange);
        if (rotachange != rotabase) SetBossRotation(new(0, rotabase = rotachange, 0));
        if (state == Gone)
        {
            reallyKill();
            return;
        }
        // Who is hit in the face minds no blow from behind.
        if (action == WorldBOssAnimationAction.idle) Shown = Random.Shared.Next(100);
        else if (parameter != WorldBossAnimationPar.backAttack || Shown != WorldBossAnimationPar.frontalAttack) Shown = parameter;
        var burns = action == WorldBOssAnimationAction.attack;
        if (fromPlayerSkinId is NoSkin or 0) beijiFire = burns;
        if (fromPlayerSkinId is NoSkin or OtherSkin) beijiFire_Trojan = burns;
        var left = ((Object.LocalAngles.Y - yaw) % 360 + 540) % 360 - 180;
        yaw += Math.Clamp(left, -TurnSpeed * Stage.Current.Clock.Delta, TurnSpeed * Stage.Current.Clock.Delta);
        Breathe();
    }

    /// <summary>Between two breaths it sometimes snaps at a fly.</summary>
    private void Breathe()
    {
        if (Now < breathes) return;
        breathes = Now + 2 * Breath;
        if (action == WorldBOssAnimationAction.idle && Shown < Flies) bitesUntil = Now + 2 * Bite;
    }

    /// <summary>Steps 1 and 2 are its breath, 3 and 4 its bite.</summary>
    private int Step
    {
        get
        {
            var bites = action == WorldBOssAnimationAction.attack || Now < bitesUntil || Now < roarsUntil;
            return (bites ? Steps : 0) + (int)(Now / (bites ? Bite : Breath)) % Steps + 1;
        }
    }

    private RectF body;

    /// <summary>Whether a point of the canvas lies on it, as it was drawn last: it is larger than its tile.</summary>
    public bool Covers(Vector2 point) => body.Contains(point);

    public void Draw(SceneCanvas canvas, MapTileMgr field)
    {
        var isDead = action is WorldBOssAnimationAction.dead or WorldBOssAnimationAction.reallyDead;
        var place = field.Frame.Tile(Tile.X, Tile.Y);
        var (at, size) = (canvas.Projection.ToCanvas(place), Width * field.Unit(canvas.Projection, place));
        body = new(at.X - size * 0.28f, at.Y - size * 0.38f, size * 0.56f, size * 0.48f);
        blood?.DrawRing(canvas, field, place);
        var wanted = Picture(isDead ? "dead" : Mood, WayOf(yaw), isDead ? 1 : Step);
        if (field.Stand(canvas, wanted, place, Width, Color.White)) last = wanted;
        else field.Stand(canvas, last, place, Width, Color.White);
        if (beijiFire || beijiFire_Trojan) field.Stand(canvas, Picture("fire", 0, (int)(Now * 8) % 4 + 1), place, FireWidth * (beijiFire_Trojan ? 1.25f : 1), Color.White);
        if (!isDead) blood?.Draw(canvas, field, place);
    }

    private ITexture? Picture(string mood, int way, int step)
    {
        if (!pictures.TryGetValue((mood, way, step), out var known))
            pictures[(mood, way, step)] = known = TextureMgr.Instance.FindPicture(PictureName(mood, way, step));
        return known;
    }
}
