using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Reddens the edges of the screen while the player is attacked.</summary>
public sealed class AttackFlash : Component
{
    private const double FLASH_SPEED = 2, MIN_ALPHA = 0.3;
    private const int BORDER_WIDTH = 45;

    private ITexture? m_TextureFlash;
    private bool m_Enable;
    private IReadOnlyCollection<string> attacks = [];

    /// <summary>Draws in front of all menus.</summary>
    public override int GuiDepth => -1;

    public static AttackFlash Instance => Stage.Current.Has<AttackFlash>() is { Object.Alive: true } flash ? flash : Make();

    private static AttackFlash Make()
    {
        var flash = new SceneObject { Name = nameof(AttackFlash) };
        flash.Attach(Stage.Current.Kept, Keep.Local);
        var made = flash.Add<AttackFlash>();
        Stage.Current.Set(made);
        return made;
    }

    public static void SetEnable(bool on)
    {
        if (on || Stage.Current.Has<AttackFlash>() != null) Instance.m_Enable = on;
    }

    /// <summary>Which marches come to attack now. For each new one the watchtower's bell rings, for who looks elsewhere.</summary>
    public static void SetAttacks(IReadOnlyCollection<string> marches)
    {
        SetEnable(marches.Count > 0);
        if (Stage.Current.Has<AttackFlash>() is not { } flash) return;
        if (marches.Except(flash.attacks).Any()) SoundMgr.Instance.PlayEffect("open_watchtower", TextureType.AUDIO_OPENMENU);
        flash.attacks = marches;
    }

    protected override void OnGui()
    {
        if (!m_Enable || GameMain.Instance.curSceneLev() == GameMain.AVA_MINIMAP_LEVEL || Gui.Current is not { Event.Kind: GuiEventKind.Repaint } gui) return;
        m_TextureFlash ??= TextureMgr.Instance.LoadTexture("Attack_warning_red", TextureType.DECORATION);
        if (m_TextureFlash == null) return;
        var color = gui.Color;
        gui.Color = Color.White.WithAlpha((float)(MIN_ALPHA + (1 - MIN_ALPHA) * (Math.Sin(FLASH_SPEED * Stage.Current.Clock.Real) + 1) / 2));
        var border = new RectOffset(BORDER_WIDTH, BORDER_WIDTH, BORDER_WIDTH, BORDER_WIDTH);
        gui.Widget = this;          // by which who reads the screen knows that no sheet covers it
        using (gui.Beside()) gui.Picture(gui.Room, m_TextureFlash, null, border);
        gui.Widget = null;
        gui.Color = color;
    }
}
