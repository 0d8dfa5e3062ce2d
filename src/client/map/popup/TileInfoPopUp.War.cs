namespace Highmarch.Client;

// Tiles of the alliance war. What is told of them, and what can be done there, knows the war's own part.
public sealed partial class TileInfoPopUp
{
    private TileInfoPopUpAVAImp? war;

    private bool ShowWarTile(int type)
    {
        loadingIndicator.visible = TileTypes.IsWar(type);
        if (!loadingIndicator.visible || slotInfo is not { } record) return false;
        war ??= new(this);
        war.handle(record);
        setTopRightBtn(TOP_RIGHT_MARCHLINE, false);
        labelCoor.txt = $"{detailInfo.x},{detailInfo.y}";
        title.txt = Datas.getArString(AvaUtility.GetTileNameKey(type));
        GameMain.Instance.getMapController2()?.War?.reqTileInfo(_Global.INT32(record["tileId"]), info =>
        {
            if (record == slotInfo && mIsDisplaying) setupAVATileInfo(info);
        });
        return true;
    }

    /// <summary>What the player's own tile earns goes up while he looks at it.</summary>
    private void CountWar()
    {
        if (war != null && TileTypes.IsWar(_Global.INT32(slotInfo?["tileType"])) && war.canShowScoreProgressBar()) war.ShowScore();
    }

    public void setupAVATileInfo(PBMsgAVATileInfo info)
    {
        loadingIndicator.visible = false;
        war?.setup(info);
    }

    /// <summary>What the server tells of a tile: name, what it is worth, and four lines about who holds it.</summary>
    internal void TellWar(string name, string about, params ReadOnlySpan<string> lines)
    {
        (title.txt, detailInfo.desc) = (name, about);
        Show(about != "", nextBtn);
        Label[] labels = [label1, label2, label3, label4];
        for (var i = 0; i < labels.Length; i++) Tell(labels[i], i < lines.Length && lines[i] != "" ? lines[i] : null);
    }

    /// <summary>The envelope: closed while the alliance does not know of the tile.</summary>
    internal void OfferSharing(bool shared, Action share, Action again)
    {
        Show(!shared, shareBtn);
        Show(shared, shareBtn2);
        (shareBtn.OnClick, shareBtn2.OnClick) = (share, again);
        foreach (var (button, picture) in new[] { (shareBtn, "tilepopup_envelope_closed"), (shareBtn2, "tilepopup_envelope_opened") })
            button.mystyle.Normal.Background = button.mystyle.Active.Background = TextureMgr.Instance.FindPicture(picture);
    }

    /// <summary>Up to three buttons at the foot; three share one row.</summary>
    internal void OfferWarDeeds(params ReadOnlySpan<(string Key, Action Act)> deeds)
    {
        Show(false, bottomBtn1, bottomBtn2, bottomBtn3);
        Button[] buttons = deeds.Length == 3 ? [bottomBtn1, bottomBtn3, bottomBtn2] : [bottomBtn1, bottomBtn2];
        var (wide, left) = deeds.Length == 3 ? (138f, 34f) : (206f, 34f);
        for (var i = 0; i < deeds.Length; i++)
        {
            var (key, act) = deeds[i];
            buttons[i].rect = buttons[i].rect with { X = left + i * (wide + (deeds.Length == 3 ? 4 : 10)), Width = wide };
            Offer(buttons[i], key, act);
        }
    }

    /// <summary>Shows the button that moves the outpost to this plain; without an action it hides.</summary>
    internal void OfferMove(Action? move)
    {
        Show(move != null, moveCityIcon, moveCityBg);
        moveCityIcon.OnClick = move ?? MoveCityDialog;
    }

    /// <summary>What the tile has earned, of what it will earn until the battle ends.</summary>
    internal void ShowScore(float earned, float total, long held)
    {
        Show(false, bonusProgressBar);
        Show(true, bounsProgressBarBack, progressBarFilling);
        // Below the line that tells the score.
        (bounsProgressBarBack.rect.X, bounsProgressBarBack.rect.Y) = (label4.rect.X, label4.rect.Bottom);
        (progressBarFilling.rect.X, progressBarFilling.rect.Y) = (label4.rect.X + 2, label4.rect.Bottom + 3);
        progressBarFilling.rect.Width = Filling(Math.Clamp(earned / total, 0, 0.999f));
        Tell(label4, $"{_Global.NumFormat((long)earned)}/{_Global.NumFormat((long)total)}   {Datas.getArString("AVA.stats_wondersownedtime")} {_Global.timeFormatStr(held)}");
        label4.visible = true;
    }
}
