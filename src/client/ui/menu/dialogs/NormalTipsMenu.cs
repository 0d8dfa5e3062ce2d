namespace Highmarch.Client;

/// <summary>Only a bar with a tip; it closes itself when the bar has gone.</summary>
public sealed class NormalTipsMenu : PopMenu, INotice
{
    public NormalTipsBar? tip;

    public string Notice => tip?.info?.txt ?? "";

    public override void Init() => tip?.Init();

    public override void OnPush(object? param)
    {
        tip?.setInfoContent(param as string);
        tip?.Show();
    }

    public override void Draw()
    {
        if (visible) tip?.Draw();
    }

    public override void Update()
    {
        if (tip == null) return;
        tip.Update();
        rect = tip.rect;
        if (!tip.IsShow()) MenuMgr.Instance.PopMenu("");
    }
}
