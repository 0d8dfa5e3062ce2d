using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A skin: how it looks, what it does, how long the player has it, and a box that puts it on.</summary>
public abstract class SkinViewItem : ListItem
{
    private const long ForEver = -1;

    public Label itemIcon = null!, itemName = null!, labelLeftTime = null!, itemDescription = null!, itemBuffsDescription = null!;
    public Label? itemBGFrame, itemIconMask, leftTimeIcon;
    public Button selectBtn = null!, btnGoto = null!;

    private SkinView? page;
    private SkinData? skin;
    private long skinEndTimeStamp, shownTime;
    private float originBuffDesLabelHeight;
    private string box = "";

    protected abstract void ShowPicture(string id);

    public string GetSkinID() => skin?.skinid ?? "";
    public string GetSkinResName() => skin?.resname ?? "";
    public void SetCitySkinView(SkinView owner) => page = owner;

    public override void Init()
    {
        base.Init();
        btnGoto.OnClick = handleGotoBtnClick;
        selectBtn.OnClick = handleSelectBtnClick;
        SetSelectBtnCanClickState(false);
        originBuffDesLabelHeight = itemBuffsDescription.rect.Height;
    }

    public override void SetRowData(object? data)
    {
        skin = (SkinData)data!;
        ShowPicture(skin.skinid);
        itemName.txt = Datas.getArString(skin.resname);
        var forEver = skin.isdefault || skin is { isown: true, endtime: ForEver };
        skinEndTimeStamp = skin.isown && !forEver ? skin.endtime : 0;
        shownTime = 0;
        labelLeftTime.txt = "";
        var runs = skinEndTimeStamp > GameMain.unixtime;      // what has run out is taken off in the next frame
        SetSelectBtnCanClickState(forEver || runs);
        itemDescription.txt = Datas.getArString(forEver ? "CastleSkin.Permanent" : "CastleSkin.Inactive");
        itemDescription.SetNormalTxtColor(forEver ? FontColor.Green : FontColor.Red);
        ShowBuffs(skin);
        if (runs) SkinTimeCountdown();
    }

    private void ShowBuffs(SkinData skin)
    {
        itemBuffsDescription.txt = string.Join('\n', skin.buffLst.Select(buff =>
            Datas.GetFormattedString("CastleSkin.Buff" + buff.id, buff.val.ToString(CultureInfo.InvariantCulture) + (buff.isPercent ? "%" : ""))));
        var lines = skin.buffLst.Count;
        itemBuffsDescription.rect.Height = originBuffDesLabelHeight * (skin.isdefault ? 1 : lines < 2 ? lines : lines * 0.75f);
    }

    public void SetSelectBtnCanClickState(bool isCanSelect)
    {
        selectBtn.SetDisabled(!isCanSelect);
        ShowBox(isCanSelect ? "check_box_2" : "square_black");
    }

    /// <summary>Shows whether the skin is chosen, only where it can be put on.</summary>
    public void SetSelectBtnState(bool isSelect)
    {
        if (skin is { isown: true } && !selectBtn.disabled) ShowBox(isSelect ? "check_box_1" : "check_box_2");
    }

    /// <summary>PERF: called in every frame, so the picture is only looked up when it changes.</summary>
    private void ShowBox(string picture)
    {
        if (box == picture) return;
        box = picture;
        selectBtn.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(picture, TextureType.DECORATION);
    }

    public override void Update()
    {
        if (skinEndTimeStamp > 0) SkinTimeCountdown();
    }

    public void SkinTimeCountdown()
    {
        var left = skinEndTimeStamp - GameMain.unixtime;
        if (left < 1) RunOut();
        else if (left != shownTime)
        {
            shownTime = left;
            labelLeftTime.txt = Datas.getArString("CastleSkin.Time") + _Global.timeFormatStr(left);
        }
    }

    private void RunOut()
    {
        skinEndTimeStamp = 0;
        labelLeftTime.txt = "";
        SetSelectBtnCanClickState(false);
        if (skin is { isuse: true }) page?.UseDefaultCitySkin();
    }

    public void handleSelectBtnClick() => page?.UseCitySkin(GetSkinID());
    public void handleGotoBtnClick() => page?.OpenItems(GetSkinID());

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        itemBGFrame?.Draw();
        selectBtn.Draw();
        itemIcon.Draw();
        itemName.Draw();
        if (skinEndTimeStamp < 1) itemDescription.Draw();
        else
        {
            leftTimeIcon?.Draw();
            labelLeftTime.Draw();
        }
        if (skin is { isdefault: false })
        {
            btnGoto.Draw();
            itemBuffsDescription.Draw();
        }
        Gui.Current.EndGroup();
    }
}
