using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Greets a ruler who was away for long. What the start of the game has put off for it goes on when he has left it, or its event.</summary>
public sealed class NewRecallEventTipsPopMenu : PopMenu
{
    public Label heroImage = null!, descTextLabel = null!, elevateFlash = null!;
    public Button confirmButton = null!;
    public float flashSpeed = 3;

    /// <summary>The start of the game waits, and knows whether the player is new. Null later on.</summary>
    private bool? didFTE;

    public override void Init()
    {
        base.Init();
        elevateFlash.setBackground("ui_hero_collect_hlight", TextureType.BUTTON);
        elevateFlash.alphaEnable = true;
        descTextLabel.txt = Datas.getArString("RecallEvent.Text");
        confirmButton.txt = Datas.getArString("RecallEvent.Button");
        confirmButton.OnClick = Accept;
        btnClose?.OnClick = Leave;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        didFTE = param as bool?;
    }

    private void Accept()
    {
        MenuMgr.Instance.PopMenu("NewRecallEventTipsPopMenu");
        MenuMgr.Instance.PushMenu("NewRecallEventMenu", didFTE, "trans_zoomComp");
    }

    private void Leave()
    {
        MenuMgr.Instance.PopMenu("NewRecallEventTipsPopMenu");
        GoOn(didFTE);
    }

    public override bool OnBackButton()
    {
        Leave();
        return true;
    }

    /// <summary>Goes on with the start of the game, if that has opened the tips.</summary>
    internal static void GoOn(bool? didFTE)
    {
        if (didFTE is { } isNew) GameMain.Instance.OnFTEComplete(isNew);
    }

    public override void Update()
    {
        base.Update();
        elevateFlash.alpha = (MathF.Sin((float)Stage.Current.Clock.Real * flashSpeed) + 1) / 2;
    }

    public override void DrawItem()
    {
        heroImage.Draw();
        descTextLabel.Draw();
        elevateFlash.Draw();
        confirmButton.Draw();
    }
}
