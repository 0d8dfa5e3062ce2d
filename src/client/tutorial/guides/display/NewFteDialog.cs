using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Somebody explains. A click shows the rest of the text, the next one goes on.</summary>
public sealed class NewFteDialog : UIObject
{
    private const float LettersPerSecond = 20;

    private static readonly Dictionary<string, float> layoutHeights = new()
    {
        [NewFteConstants.GUILayout.Top] = 0.1f, [NewFteConstants.GUILayout.TopCenter] = 0.2f, [NewFteConstants.GUILayout.Center] = 0.4f,
        [NewFteConstants.GUILayout.BottomCenter] = 0.5f, [NewFteConstants.GUILayout.Bottom] = 0.7f,
    };

    public Label backgroundLabel = null!, frameLabel = null!, guiderAvatar = null!, nextTextPageBtn = null!;
    public TypingText guiderContent = new();

    private bool isPressed;
    private RectF? page;

    /// <summary>The player has read it. None while another thing is to be done.</summary>
    public Action? OnDoneDelegate { get; set; }

    public void Tell(NewFteDisplayData data)
    {
        OnDoneDelegate = null;
        isPressed = false;
        if (layoutHeights.TryGetValue(data.dialogLayout, out var height)) rect.Y = height * 960;
        guiderAvatar.setBackground("character_Sorceress", TextureType.FTE);
        guiderContent.Init();
        (guiderContent.wholeText, guiderContent.numPerSec, guiderContent.delayTime) = (data.dialogContent, LettersPerSecond, 0);
        // In the middle of the page once all is said; meanwhile no line moves.
        var whole = page ??= guiderContent.rect;
        guiderContent.txt = data.dialogContent;
        guiderContent.rect.Y = whole.Y + (whole.Height - guiderContent.GetTxtHeight()) / 2;
        guiderContent.startTyping();
    }

    public override void Update()
    {
        if (!visible) return;
        guiderContent.Update();
        nextTextPageBtn.SetVisible(OnDoneDelegate != null && !guiderContent.canEndType);
        nextTextPageBtn.alpha = 0.6f + 0.4f * MathF.Sin((float)Stage.Current.Clock.Now * 5);
    }

    public override void Draw()
    {
        if (!visible) return;
        if (!IsPaint())
        {
            Listen(Gui.Current.Event);
            return;
        }
        Gui.Current.BeginGroup(rect);
        backgroundLabel.Draw();
        frameLabel.Draw();
        guiderAvatar.Draw();
        guiderContent.Draw();
        nextTextPageBtn.Draw();
        Gui.Current.EndGroup();
    }

    /// <summary>A click anywhere. It ends here: the screen below must not take it for its own.</summary>
    private void Listen(GuiEvent e)
    {
        if (e.Kind == GuiEventKind.Down) isPressed = true;
        else if (e.Kind == GuiEventKind.Up && isPressed)
        {
            isPressed = false;
            GestureManager.Instance.ForgetClick();
            if (guiderContent.canEndType) guiderContent.endTyping();
            else OnDoneDelegate?.Invoke();
        }
        else return;
        e.Use();
    }
}
