using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows the steps, each fading in while the last fades out, and hands on what the player does.</summary>
public sealed class FTEDialog : IEventHandler
{
    internal const string Night = "fte_scene1_around";
    private static readonly Color Dim = new(0.5f, 0.5f, 0.55f, 1);

    private readonly RectF rect = new(0, 0, 640, 960);
    private readonly SimpleLabel mask = new();
    private IEventHandler? eventHandler;
    private StepVO? stepVO;
    private FTEStepView? prevStepView, nextStepView;

    /// <summary>Whether everything behind the steps is black.</summary>
    public bool globalMask { get; set; }

    /// <summary>What the player has just got, until he goes on.</summary>
    public ChestView? Gains { get; set; }

    /// <summary>The step that shows.</summary>
    internal FTEStepView? Current => nextStepView;

    public void Init(IEventHandler handler)
    {
        eventHandler = handler;
        mask.Sys_Constructor();
        mask.rect = rect;
        if (mask.mystyle.Normal.Background == null) mask.setBackground("fte_black", TextureType.FTE);
    }

    public StepVO? loadStep(int step)
    {
        stepVO = new();
        if (FTEConstant.StepRecord(step) is not { } record)
        {
            ErrorMgr.Instance.PushError("FTE", $" STEP: {_Global.GetString(step)} Missed!");
            return null;
        }
        stepVO.mergeDataFrom(record);
        stepVO.setStep(step);
        prevStepView = nextStepView;
        nextStepView = StepViewFactory.getInstance().creatStepView(stepVO);
        nextStepView.Init(stepVO, this);
        startStep();
        return stepVO;
    }

    private void startStep()
    {
        prevStepView?.startFadeOut();
        nextStepView?.startFadeIn();
    }

    public void clearStep() => prevStepView = nextStepView = null;
    public void clearPrevStep() => prevStepView = null;
    public void hideStep() => nextStepView?.hide();
    public void showNext() => nextStepView?.setGroupUIVisible(true);

    public void handleItemAction(string action, object? param)
    {
        if (param is StepVO told && told != stepVO) return;   // a step that is fading out can still be tapped
        if (action == FTEConstant.Action.FadeOut_End) clearPrevStep();
        else if (action != FTEConstant.Action.FadeIn_End) eventHandler?.handleItemAction(action, param);
    }

    public void Draw()
    {
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        if (globalMask)
        {
            var color = gui.Color;
            gui.Color = Color.Black;
            mask.Draw();
            gui.Color = color;
            // Between two steps all is black, at the sides too.
            var light = Math.Clamp(Math.Max(prevStepView?.alpha ?? 0, nextStepView?.alpha ?? 0), 0, 1);
            DrawNight(new(Dim.R * light, Dim.G * light, Dim.B * light, 1));
        }
        prevStepView?.Draw();
        nextStepView?.Draw();
        Gains?.Draw();
        gui.EndGroup();
    }

    /// <summary>The story's land goes on to both sides of a wide window; false where there is none.</summary>
    internal static bool DrawNight(Color tint)
    {
        var gui = Gui.Current;
        if (gui.Event.Kind != GuiEventKind.Repaint || !gui.Sides.IsWide) return false;
        if (TextureMgr.Instance.FindPicture(Night) is not { } night) return false;
        var color = gui.Color;
        gui.Color = tint;
        using (gui.Beside()) gui.Picture(new(-TitleFamily.Beside, 0, 640 + 2 * TitleFamily.Beside, 960), night);
        gui.Color = color;
        return true;
    }

    public void Update()
    {
        prevStepView?.Update();
        nextStepView?.Update();
    }

    public void FixedUpdate()
    {
        prevStepView?.FixedUpdate();
        nextStepView?.FixedUpdate();
    }
}
