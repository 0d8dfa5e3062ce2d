using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Watches the keyboard for the fields. It takes a change of the keyboard's visibility at once, then ignores further ones for a
/// moment, in which clicks on fields are refused: they were meant for what the keyboard covered.
/// </summary>
public sealed class KBHook : Component
{
    private const float BE_CLICK_TIME = 0.8f;

    private Keyboard? keyboard;
    private bool _isKBVisible;
    private float timer;

    public bool Forbids { get; private set; }

    public static KBHook getInstance()
    {
        var stage = Stage.Current;
        if (stage.Has<KBHook>() is { Alive: true } hook) return hook;
        var home = new SceneObject("INPUT_TEXT_KEYBOARD_HOOK");
        home.Attach(stage.Kept, Keep.Local);
        return home.Add<KBHook>();
    }

    public static bool IsForbidInput() => getInstance().Forbids;

    /// <summary>Whether a version is 13.0 or later.</summary>
    public static bool CompareToString(string v) => Version.TryParse(v.Contains('.', StringComparison.Ordinal) ? v : v + ".0", out var version) && version >= new Version(13, 0);

    public bool isKeyBoardVisible() => _isKBVisible;
    public bool isKeyBoardDone() => keyboard is { Done: true };
    public bool isKeyBoardEuqals(Keyboard? keyboard) => this.keyboard == keyboard;

    /// <summary>Watches this keyboard; the one before closes.</summary>
    public void setKeyBoard(Keyboard? keyboard)
    {
        if (this.keyboard != keyboard) this.keyboard?.Active = false;
        this.keyboard = keyboard;
    }

    protected override void OnCreate() => Object.Stage.Set(this);
    protected override void OnDestroy() => Object.Stage.Set<KBHook>(null);
    protected override void OnStart() => _isKBVisible = IsShown;

    protected override void OnFrame()
    {
        if (timer <= 0 && IsShown != _isKBVisible) (_isKBVisible, timer, Forbids) = (IsShown, BE_CLICK_TIME, true);
        else if (timer > 0)
        {
            timer -= Stage.Current.Clock.Delta;
            if (timer <= 0) Forbids = false;
        }
    }

    private bool IsShown => Object.Stage.Gui?.Keyboard is { Visible: true };
}
