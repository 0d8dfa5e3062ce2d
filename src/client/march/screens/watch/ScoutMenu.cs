/*
 * Asks how scouts shall go to one tile and sends them. OnPush picks a strategy by whether the
 * place is at war; from it come the text, the time, the gems, the button's place and the sending
 * itself. The popup closes in scoutOkCallback, which is reached in two ways: Scout gets it as a
 * callback on the normal map, while the war map reports the departed march by a notification.
 */
namespace Highmarch.Client;

/// <summary>Asks whether scouts shall go to a tile: on their way, or at once for gems.</summary>
public sealed class ScoutMenu : PopMenu
{
    /// <summary>
    /// What CheckGems is asked for before an instant scout. The price on the popup is another
    /// number, from the strategy.
    /// </summary>
    private const int FewestGems = 2;

    public Label contentBg = null!, scoutIcon = null!, contentTitleLabel = null!, contentLabel = null!, scoutNowLabel = null!, scoutInstantlyDesc = null!, scoutLabel = null!;
    public Button scoutNowBtn = null!, scoutBtn = null!;

    public ScoutMenuStrategy_Normal strategyNormal = new();
    public ScoutMenuStrategy_Ava strategyAva = new();

    /// <summary>
    /// Null until OnPush has chosen, so Send may run only after that.
    /// </summary>
    private ScoutMenuStrategy_Base m_strategy = null!;
    private int m_targetX, m_targetY, m_holder;

    public override void Init()
    {
        base.Init();
        contentBg.setBackground("square_black2", TextureType.DECORATION);
        (scoutIcon.useTile, scoutIcon.tile) = (true, TextureMgr.Instance.UnitSpt?.GetTile("timg_6"));
        contentTitleLabel.txt = Datas.getArString("Scout.descriptionTitle");
        scoutNowBtn.txt = Datas.getArString("Scout.ScoutInstantly");
        scoutBtn.txt = Datas.getArString("Common.Scout");
        scoutInstantlyDesc.txt = Datas.getArString("Scout.ScoutInstantlyDesc");
        scoutBtn.OnClick = () => Send(false);
        scoutNowBtn.OnClick = () =>
        {
            if (Payment.Instance.CheckGems(FewestGems)) Send(true);
        };
    }

    /// <summary>Opened with a <see cref="MarchStart"/>: the place, and whether it is at war.</summary>
    public override void OnPush(object? param)
    {
        PlayModalOpen();
        // Anything but a MarchStart counts as no place: the target becomes (0,0), the holder 0 and
        // the strategy the normal one.
        var start = param as MarchStart;
        (m_targetX, m_targetY) = start?.Place ?? (0, 0);
        m_holder = start?.Holder ?? 0;
        title?.txt = $"{Datas.getArString("Common.Scout")} ({m_targetX},{m_targetY})";
        m_strategy = start?.IsAtWar == true ? strategyAva : strategyNormal;
        // From here on all is read from the strategy, so it has to be chosen first.
        contentLabel.txt = Datas.getArString(m_strategy.descKey);
        (scoutBtn.rect, scoutLabel.rect) = (m_strategy.scoutButtonPos, m_strategy.scoutLabelPos);
        scoutLabel.txt = _Global.timeFormatStr(m_strategy.CalcScoutTime(m_targetX, m_targetY));
        scoutNowLabel.txt = _Global.GetString(m_strategy.CalcInstantScoutGems(m_targetX, m_targetY));
        // Set both ways at each opening, since the same popup may show a war tile after a normal
        // one. At war the three are hidden.
        foreach (var part in (UIObject[])[scoutNowLabel, scoutNowBtn, scoutInstantlyDesc]) part.SetVisible(m_strategy.CanScoutInstantly());
    }

    /// <summary>
    /// The war strategy makes no use of the callback; handleNotification does its part.
    /// </summary>
    private void Send(bool instant) => m_strategy.StartScout(m_targetX, m_targetY, m_holder, instant, scoutOkCallback);

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        // Other marches on the war field send the same notice, so only one of scouts closes the
        // popup. It is never instant there, hence false.
        if (type == Constant.Notice.AvaMarchOK && body is AvaBaseMarch { Type: Constant.AvaMarchType.SCOUT }) scoutOkCallback(false);
    }

    private void scoutOkCallback(bool instant)
    {
        SoundMgr.Instance.PlayEffect("start_march", "Audio/");
        MenuMgr.Instance.PopMenu(nameof(ScoutMenu));
        // Only instant scouts get a message, after the popup is gone.
        if (instant) MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.Instant_Scout"));
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[contentBg, scoutIcon, contentTitleLabel, contentLabel, scoutNowBtn, scoutNowLabel, scoutBtn, scoutLabel, scoutInstantlyDesc])
            part.Draw();
    }
}
