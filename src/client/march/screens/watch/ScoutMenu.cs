namespace Highmarch.Client;

/// <summary>Asks whether scouts shall go to a tile: on their way, or at once for gems.</summary>
public sealed class ScoutMenu : PopMenu
{
    private const int FewestGems = 2;

    public Label contentBg = null!, scoutIcon = null!, contentTitleLabel = null!, contentLabel = null!, scoutNowLabel = null!, scoutInstantlyDesc = null!, scoutLabel = null!;
    public Button scoutNowBtn = null!, scoutBtn = null!;

    private int m_targetX, m_targetY;

    public override void Init()
    {
        base.Init();
        contentBg.setBackground("square_black2", TextureType.DECORATION);
        (scoutIcon.useTile, scoutIcon.tile) = (true, TextureMgr.Instance.UnitSpt?.GetTile("timg_6"));
        contentTitleLabel.txt = Datas.getArString("Scout.descriptionTitle");
        contentLabel.txt = Datas.getArString("Scout.description");
        scoutNowBtn.txt = Datas.getArString("Scout.ScoutInstantly");
        scoutBtn.txt = Datas.getArString("Common.Scout");
        scoutInstantlyDesc.txt = Datas.getArString("Scout.ScoutInstantlyDesc");
        scoutBtn.OnClick = () => Send(false);
        scoutNowBtn.OnClick = () =>
        {
            if (Payment.Instance.CheckGems(FewestGems)) Send(true);
        };
    }

    /// <summary>Opened with the tile's "x" and "y".</summary>
    public override void OnPush(object? param)
    {
        PlayModalOpen();
        var place = param as HashObject;
        (m_targetX, m_targetY) = (_Global.INT32(place?["x"]), _Global.INT32(place?["y"]));
        title?.txt = $"{Datas.getArString("Common.Scout")}({m_targetX},{m_targetY})";
        scoutLabel.txt = _Global.timeFormatStr(Scout.Instance.getScoutTime(m_targetX, m_targetY));
        scoutNowLabel.txt = _Global.GetString(Scout.Instance.getScoutInstantlyGems(m_targetX, m_targetY));
    }

    private void Send(bool instant) => Scout.Instance.scout(_Global.GetString(m_targetX), _Global.GetString(m_targetY), instant, scoutOkCallback);

    private void scoutOkCallback(bool instant)
    {
        SoundMgr.Instance.PlayEffect("start_march", "Audio/");
        MenuMgr.Instance.PopMenu(nameof(ScoutMenu));
        if (instant) MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.Instant_Scout"));
    }

    public override void DrawItem()
    {
        foreach (var part in (UIObject[])[contentBg, scoutIcon, contentTitleLabel, contentLabel, scoutNowBtn, scoutNowLabel, scoutBtn, scoutLabel, scoutInstantlyDesc]) part.Draw();
    }
}
