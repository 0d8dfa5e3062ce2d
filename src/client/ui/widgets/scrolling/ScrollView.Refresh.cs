namespace Highmarch.Client;

// A pull beyond the end asks for more.
public partial class ScrollView
{
    private const float Pause = 0.5f;

    private bool IsOnDropDown;

    /// <summary>Asked for more, half a second after the pull; at most once a second.</summary>
    public Action? OnDropDown { get; set; }

    public void DropDown()
    {
        if (OnDropDown == null || IsOnDropDown) return;
        IsOnDropDown = true;
        LoadingIcon?.SetVisible(true);
        Plan(DropDownFun);
    }

    public void DropDownFun()
    {
        OnDropDown?.Invoke();
        LoadingIcon?.SetVisible(false);
        Plan(FinishDropDown);
    }

    public void FinishDropDown() => IsOnDropDown = false;

    /// <summary>Cancels a refresh that waits: whoever left the screen asks for nothing any more.</summary>
    public override void OnPopOver()
    {
        base.OnPopOver();
        Cancel();
        LoadingIcon?.SetVisible(false);
        IsOnDropDown = false;
    }

    private void Plan(Action call)
    {
        Cancel(call);
        After(Pause, call);
    }
}
