using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// How it is drawn over the scenes, and which touches it keeps from them.
public sealed partial class MainChrom
{
    private static readonly string[] Scenes = ["city", "field", "worldmap"];

    // Kept as a field, so that drawing makes no delegate.
    private readonly Action drawOverLayout;
    private const float Shade = 52;
    /// <summary>The shade at either end of the row of features.</summary>
    public ITexture? rowMoreLeft, rowMoreRight;
    private ITexture? g_fullScreenMask;

    public MainChrom() => drawOverLayout = DrawOverLayout;

    /// <summary>The lower edge of the map's own head.</summary>
    public float CoordingBarHeight => coordinateBar?.bgLabel?.rect.Bottom ?? 0;

    public override void Draw()
    {
        var level = GameMain.Instance.getScenceLevel();
        if (!Draws || level > 4 && !IsMap(level) || m_layOutMain == null) return;
        priv_resetLayout();
        using var beside = Gui.Current.Beside();
        DrawMask();
        if (IsPaint())
        {
            DrawLayout();
            if (!IsMap(level)) DrawMainHead();
            DrawItem();
        }
        else
        {
            DrawItem();
            DrawLayout();
            if (!IsMap(level)) DrawMainHead();
        }
    }

    public override void DrawItem()
    {
        using var edge = WindowEdge.Right();
        MarchSearchBtn?.Draw();
        worldbossBtn?.Draw();
        worldbossTime?.Draw();
    }

    /// <summary>Darkens the scene's edges, from below the head to the chat.</summary>
    public override void DrawMask()
    {
        if (g_fullScreenMask == null || !IsPaint()) return;
        if (Gui.Current.Sides.IsWide)
        {
            Gui.Current.Picture(Gui.Current.Room, g_fullScreenMask);
            return;
        }
        var head = GameMain.Instance.getScenceLevel() switch
        {
            2 or 3 => (btnRes?.rect.Bottom ?? 0) - 20,
            4 or 9 => CoordingBarHeight - 20,
            _ => 0,
        };
        // The widgets lie in the layout's units.
        var canvas = (float)_Global.gm_logicHeight / _Global.ScreenHeight;
        drawTexture(g_fullScreenMask, 0, head * canvas, _Global.gm_logicWidth, (chatIcon2?.rect.Bottom ?? 0) * canvas - rect.Y);
    }

    /// <summary>Follows a change of scene: the button shows the one in front, and the next one's picture is made ready.</summary>
    public void SetView(int curlevel)
    {
        if (Scene(curlevel) is { } scene)
        {
            btnSwitchView?.mystyle.Normal.Background = Picture(scene);
            g_fullScreenMask = TextureMgr.Instance.LoadTexture(IsMap(curlevel) ? "mask" : "bg_mask", TextureType.DECORATION);
            said?.Update();     // the scene's first frame comes before the overlay's next step
        }
        var next = curlevel + 1;
        if (Scene(next < 5 || next == 9 ? next : 2) is { } following) Picture(following)?.Ask(Stage.Current.Density);
        priv_resetLayout();     // else the scene's first frame would still be cut for the bars of the one before
    }

    public void SwitchView()
    {
        MenuMgr.HideKeyboard();
        GameMain.Instance.nextLevel();
    }

    /// <summary>Whether a touch (y upwards) belongs to the overlay.</summary>
    public bool isHitUI(Vector2 pos)
    {
        return visible && (m_uiElementMgr.IsHitUI(pos) || Lies(MarchSearchBtn) || Lies(worldbossBtn));

        // The map's own buttons stand beside the layout.
        bool Lies(SimpleButton? button) => button?.isVisible() == true && button.rect.Contains(WindowEdge.OnRight(new(pos.X, Stage.Current.Screen.Y - pos.Y)));
    }

    private void DrawLayout()
    {
        if (m_needRevisite)
        {
            m_needRevisite = false;
            m_uiElementMgr.CatchElement(m_layOutMain!);
        }
        m_uiElementMgr.Draw(null, drawOverLayout);
    }

    /// <summary>What lies over the layout's elements.</summary>
    private void DrawOverLayout()
    {
        if (m_bodyFrame == m_bodyFrameCityAndField) xpBar?.Draw();
        FadeFeatures();
        PopUpLightDraw();
        DrawServerMerge();
        if (m_bodyFrame == m_bodyFrameCityAndField) dailyLoginRedDotElem?.Draw();
    }

    /// <summary>Where the row of features goes on, its last button sinks into the shade instead of being cut.</summary>
    private void FadeFeatures()
    {
        if (!IsPaint() || chromBtnsScroll is not { rect: var row } features) return;
        var (before, behind) = features.More;
        if (before && rowMoreLeft != null) Gui.Current.Picture(row with { Width = Shade }, rowMoreLeft);
        if (behind && rowMoreRight != null) Gui.Current.Picture(row with { X = row.Right - Shade, Width = Shade }, rowMoreRight);
    }

    /// <summary>Leads new players to the campaign.</summary>
    private void PopUpLightDraw()
    {
        if (btnPopUpLight == null || btnPopUp == null || GameMain.Instance.GetPveFteStep() != 1 || !GameMain.Instance.IsPveOpened()) return;
        btnPopUpLight.rect = btnPopUp.rect;
        btnPopUpLight.Draw();
    }

    private void DrawMainHead()
    {
        if (disabled && !IsPaint()) return;
        citiesNoteBack?.Draw();
        citiesNote?.Draw();
        if (buffObj == null) return;
        var saved = UIElementMgr.ResetMatrix();
        if (buffObjElem != null) buffObjElem.Draw();
        else buffObj.Draw();
        UIElementMgr.RestoryMatrix(saved);
    }

    private static string? Scene(int level) => level switch
    {
        2 or 3 or 4 => Scenes[level - 2],
        9 => Scenes[2],
        _ => null,
    };

    private static ITexture? Picture(string scene) => TextureMgr.Instance.LoadTexture($"button_switchview_{scene}_normal", TextureType.BUTTON);
}
