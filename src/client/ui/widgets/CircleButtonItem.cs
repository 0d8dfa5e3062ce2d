using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A round button: its icon can shake, its caption pops, and a text can rise from it. Its owner draws and steps it; all parts but the shake may be missing.</summary>
public sealed class CircleButtonItem : Component
{
    public RectF rect;
    public Button? backImage;
    public BlowUpLabel? bottomDesc;
    public Label? infoIcon, iconTop, textBack;
    public Shake shake = new();
    public RiseTips? tipsAni;
    /// <summary>What the caption says when the text has risen.</summary>
    public string endTips = "";

    [Live]
    public Action<object?>? OnClick { get => backImage?.OnClickWithParam; set => backImage?.OnClickWithParam = value; }
    [Live]
    public string? txt { get => bottomDesc?.txt; set => bottomDesc?.txt = value ?? ""; }

    [Live]
    public ITexture? Image
    {
        get => iconTop?.Background;
        set
        {
            iconTop?.useTile = false;
            iconTop?.Background = value;
        }
    }

    [Live]
    public Tile? tile
    {
        get => iconTop?.tile;
        set
        {
            iconTop?.useTile = true;
            iconTop?.tile = value;
        }
    }

    public void Init()
    {
        backImage?.mystyle.Normal.Background = backImage.mystyle.Active.Background = TextureMgr.Instance.LoadTexture("button-pve-bg", TextureType.DECORATION);
        shake.Init(static () => { });
        tipsAni?.Init();
        tipsAni?.SetAfterPauseFunction(() =>
        {
            txt = endTips;
            bottomDesc?.Begin();
        });
        bottomDesc?.Init();
        bottomDesc?.DefaultShow();
    }

    public void BeginShake() => shake.Begin();

    public void BeginNotice()
    {
        if (infoIcon is { Background: null }) infoIcon.setBackground("RoundTower_icon2", TextureType.DECORATION);
    }

    public void EndNotice() => infoIcon?.Background = null;

    /// <summary>The caption says the first text while the second rises, and then the third.</summary>
    public void PlayTipsAni(string bottomStr, string aniStr, string endStr)
    {
        bottomDesc?.DefaultShow();
        (txt, endTips) = (bottomStr, endStr);
        tipsAni?.txt = aniStr;
        tipsAni?.Begin();
    }

    public void Update()
    {
        shake.Update();
        bottomDesc?.Update();
    }

    public void Draw()
    {
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        backImage?.Draw();
        shake.ShakeMatrixBegin();
        iconTop?.Draw();
        shake.ShakeMatrixEnd();
        textBack?.Draw();
        bottomDesc?.Draw();
        tipsAni?.Draw();
        infoIcon?.Draw();
        gui.EndGroup();
    }
}
