using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Asks the player for a sign that he is one: he moves a loose piece into the hole of a picture. It lies over the menus, which hide
/// meanwhile; errors come in front of it.
/// </summary>
public sealed class VerifyMenu : Component
{
    private const string Template = "menu/VerifyMenu/VerifyMenu";
    private const int Steps = 10_000;
    /// <summary>The piece is a square of the picture, in the picture's units.</summary>
    private const float Piece = 56;
    private const float Rim = 6, FromTop = 0.22f;

    public Label? bgLabel, frame, bg, hole, top, title, des;
    public Slider? sldier;
    public Button? btn_label, btnRefresh;
    /// <summary>How far from the left edge the piece begins, and how wide the picture is.</summary>
    public float offset = 20, width = 300;
    /// <summary>The hole, from the middle of the picture, upwards.</summary>
    public float x = 30, y = 87;

    public override int GuiDepth => 1;

    public static bool IsOpen => Stage.Current.Has<VerifyMenu>() is { Object.Visible: true };

    private double Value => (sldier?.GetCurValue() ?? 0) / (double)Steps;

    /// <summary>Made when it is needed first; then it stays, hidden.</summary>
    public static VerifyMenu? GetInstance() =>
        Stage.Current.Has<VerifyMenu>() is { Alive: true } one ? one : Stage.Current.Objects.Make(Template)?.Get<VerifyMenu>();

    /// <summary>Shows a puzzle with its hole at that place.</summary>
    public void SetValue(string x, string y)
    {
        (this.x, this.y) = (_Global.INT32(x), _Global.INT32(y));
        Object.Active = true;
        sldier?.SetCurValue(0);
    }

    public void Close()
    {
        Object.Active = false;
        MenuMgr.Instance?.SetCurVisible(true);
    }

    public void Submit() => PveController.Instance.ReqVerify((int)Constant.PVE_VERIFY_REQ_Type.VERIFY, PBMsgReqVerify.Answer(Value, offset, width));

    public void Refresh() => PveController.Instance.ReqVerify((int)Constant.PVE_VERIFY_REQ_Type.REFRESH, 0);

    protected override void OnCreate()
    {
        Stage.Current.Set(this);
        title?.txt = Datas.getArString("PVE.Verification");
        des?.txt = Datas.getArString("PVE.Verification_text");
        btn_label?.txt = Datas.getArString("Verification_Button");
        btnRefresh?.txt = Datas.getArString("PVE.Verification_refresh");
        btn_label?.OnClick = Submit;
        btnRefresh?.OnClick = Refresh;
        sldier?.Init(0, Steps);
        sldier?.SetActRect(new(0, 0, 640, 960));
        sldier?.SetCurValue(0);
    }

    protected override void OnFrame()
    {
        MenuMgr.Instance?.SetCurVisible(false);
        btn_label?.Update();
        btnRefresh?.Update();
    }

    protected override void OnGui()
    {
        var gui = Gui.Current;
        var paints = gui.Event.Kind == GuiEventKind.Repaint;
        if (!paints && (ErrorMgr.Instance.IsShowError() || MenuMgr.Instance is { netBlock: true })) return;
        _Global.setGUIMatrix();
        bgLabel?.Draw();
        frame?.Draw();
        title?.Draw();
        des?.Draw();
        if (paints) DrawPuzzle(gui);
        sldier?.Draw();
        btn_label?.Draw();
        btnRefresh?.Draw();
        if (!paints) gui.Event.Use();       // nothing behind it is touched
    }

    protected override void OnDestroy() => Stage.Current.Set<VerifyMenu>(null);

    private void DrawPuzzle(Gui gui)
    {
        if (bg is not { mystyle.Normal.Background: { } land } || hole == null || top == null) return;
        var (whole, unit) = (bg.rect, bg.rect.Width / width);
        var view = new RectF(0, FromTop, 1, land.Size.X / land.Size.Y);     // the land is higher than wide
        gui.Picture(whole, land, view);
        gui.BeginGroup(whole);
        var (side, part) = (Piece * unit, Piece / width);
        var place = new RectF((x + (width - Piece) / 2) * unit, ((width - Piece) / 2 - y) * unit, side, side);
        hole.rect = place;
        hole.Draw();
        var cut = new RectF(view.X + place.X / whole.Width * view.Width, view.Y + place.Y / whole.Height * view.Height, part * view.Width, part * view.Height);
        place.X += (offset - width / 2 - x + (float)Value * (width - offset)) * unit;
        top.rect = new(place.X - Rim, place.Y - Rim, side + 2 * Rim, side + 2 * Rim);
        top.Draw();
        gui.Picture(place, land, cut);
        gui.EndGroup();
    }
}
