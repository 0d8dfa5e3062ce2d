using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The stage of the alliance's dungeon: a hall with the way down, and the den in which one head of the dragon shows at a time. Its screens lead it.</summary>
public sealed class AllianceBoss : SlotBuildController
{
    public const string ANIMATION_DEFALT = "Idle", ANIMATION_SHAKE = "pve-cave-bg-front_quxian", ANIMATION_BOSS_DIE = "pve-cave-bg-front_boss_die_quxian";
    public const string ANIMATION_LEFT_IN = "pve-cave-bg-front_boss_left_in_quxi", ANIMATION_LEFT_OUT = "pve-cave-bg-front_boss_left_out_quxi";
    public const string ANIMATION_RIGHT_IN = "pve-cave-bg-front_boss_in_quxian", ANIMATION_RIGHT_OUT = "pve-cave-bg-front_boss_right_out_quxi";
    private const string Heads = "AllianceBossHead";
    private const float Trace = 0.06f;

    public Camera sceneCamera = null!;
    /// <summary>All that moves with the boss; it plays the clips.</summary>
    public SceneObject bossAndHealthLabel = null!;
    public SceneObject levelText = null!, preBossHead = null!, preAttackAnimation = null!, effect = null!, health = null!, bgFirst = null!, bgSecond1 = null!, bgSecond2 = null!;
    /// <summary>Where the line of health ends when he is whole, and where when nothing is left.</summary>
    public Vector3 healthPos1, healthPos2;
    /// <summary>Of one who has nothing left, and of one who is whole.</summary>
    public Color colorHealth1, colorHealth2;
    public Vector3[] attackPos = [];

    public SceneObject? bossHead { get; private set; }

    protected override void OnCreate()
    {
        curCamera = sceneCamera;
        foreach (var part in (SceneObject[])[bossAndHealthLabel, preAttackAnimation, effect, preBossHead]) part.Active = false;
        ShowFirstBg();
        Arrive(GameMain.ALLIANCE_BOSS_LEVEL, sceneCamera.Size);
    }

    // The player can neither drag nor zoom this scene.
    protected override void OnFrame() { }
    protected override void actScale() { }

    protected override bool Painted(IReadOnlyCollection<Needed> pictures) => Painted(pictures, sceneCamera.Size);

    public override void toFront()
    {
        SetShown(true);
        MenuMgr.Instance.PushMenu("AllianceBossListMenu", null, "trans_immediate_hide_bottom");
    }

    public override void toBack()
    {
        base.toBack();
        ClearBossHead();
    }

    /// <summary>The boss of a level, stronger by the layer's factor in per cent. What the tables don't know leaves the stage as it was.</summary>
    public void ShowBoss(int levelId, int factor, int index = 0)
    {
        var tables = GameMain.GdsManager;
        if (tables.GetGds<GDS_PveLevel>()?.GetItemById(levelId) is not { } level || tables.GetGds<GDS_PveBoss>()?.GetItemById(level.BOSS_ID) is not { } boss) return;
        bossAndHealthLabel.Active = true;
        levelText.Get<Caption>()?.Text = Text(boss.LEVEL * factor / 100);
        InstantiateBoss(boss.LEVEL_BOSS_ICON);
    }

    /// <summary>Puts another head in the place of this one; a name that nobody has drawn changes nothing.</summary>
    public void InstantiateBoss(string name)
    {
        if (SceneSprites.Make(name, Heads, bossAndHealthLabel, name) is not { } made) return;
        var before = bossHead is { Alive: true } ? bossHead : preBossHead;
        (made.LocalPosition, made.LocalRotation, made.LocalScale) = (before.LocalPosition, before.LocalRotation, before.LocalScale);
        bossHead?.Destroy();
        made.Add<Collider>();
        bossHead = made;
    }

    public void HideBoss() => bossAndHealthLabel.Active = false;
    public void ShowEffect() => effect.Active = true;
    public void HideEffect() => effect.Active = false;
    public void ShowFirstBg() => Show(first: true);
    public void ShowSecondBg() => Show(first: false);

    private void Show(bool first)
    {
        bgFirst.Active = first;
        bgSecond1.Active = bgSecond2.Active = !first;
        Stage.Current.RenewStill();             // it is seen beside its page, too
    }

    /// <summary>How much health the line shows.</summary>
    public void SetHp(double cur, double total)
    {
        if (total == 0) throw new ArgumentException("SetHp Error.", nameof(total));
        // A monster that still lives always shows a little health.
        var part = cur > 0 ? Math.Max(Trace, (float)(cur / total)) : 0;
        if (health.Get<Line>() is not { } line) return;
        // The line grows from the place where no health is left to the one where all of it is.
        health.LocalPosition = healthPos2;
        health.LocalScale = health.LocalScale with { Z = Math.Max(0, (healthPos1.X - healthPos2.X) * part) };
        line.Color = new(Blend(colorHealth1.R, colorHealth2.R), Blend(colorHealth1.G, colorHealth2.G), Blend(colorHealth1.B, colorHealth2.B), 1);

        float Blend(float none, float whole) => none + (whole - none) * part;
    }

    public void PlayAnimationDefalt() => Play(ANIMATION_DEFALT);
    public void PlayAnimationShake() => Play(ANIMATION_SHAKE);
    public void PlayAnimationLeftIn() => Play(ANIMATION_LEFT_IN);
    public void PlayAnimationLeftOut() => Play(ANIMATION_LEFT_OUT);
    public void PlayAnimationRightIn() => Play(ANIMATION_RIGHT_IN);
    public void PlayAnimationRightOut() => Play(ANIMATION_RIGHT_OUT);

    /// <summary>Lets the monster fall.</summary>
    public void PlayAnimationMiddleOut()
    {
        if (Play(ANIMATION_BOSS_DIE)) SoundMgr.Instance.PlayEffect("wyx ally dungeon 3.3f boss withdrawal", TextureType.AUDIO_PVE);
    }

    private bool Play(string clip)
    {
        if (bossAndHealthLabel.Get<ClipPlayer>() is not { } clips) return false;
        clips.Play(clip);
        return true;
    }

    public void ClearBossHead()
    {
        PlayAnimationDefalt();
        bossAndHealthLabel.LocalPosition = default;
        bossHead?.Destroy();
        bossHead = null;
    }

    /// <summary>Somebody strikes him. The last place is never struck.</summary>
    public void CreateAttackAnimation()
    {
        var made = preAttackAnimation.Copy(Object);
        if (attackPos.Length > 0) made.LocalPosition = attackPos[Random.Shared.Next(Math.Max(1, attackPos.Length - 1))];
        made.LocalAngles = made.LocalAngles with { Y = Random.Shared.Next(360) };
        made.Active = true;
        SoundMgr.Instance.PlayEffect("wyx ally dungeon 1.2f boss attack", TextureType.AUDIO_PVE);
    }

    public void OnHitSlot(int slot) { }
}
