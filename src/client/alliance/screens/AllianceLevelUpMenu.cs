using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A banner: the alliance has reached a new level. It lives as long as the bar that carries it.</summary>
public sealed class AllianceLevelUpMenu : WYXMenu, INotice
{
    public NormalTipsBar tip = null!;
    public Label blackBack = null!, redBack = null!, light = null!, allianceIcon = null!, levelUpTitle = null!, levelUpDesc = null!;

    private float height;
    private bool leaving;

    public string Notice => levelUpDesc.txt;

    public override void Init()
    {
        tip.Init();
        if (height == 0) height = rect.Height;
        blackBack.setBackground("square_black", TextureType.BACKGROUND);
        redBack.setBackground("redHalo", TextureType.DECORATION);
        light.setBackground("payment_light", TextureType.DECORATION);
        allianceIcon.setBackground("icon_alliance_Invite", TextureType.ICON);
        levelUpTitle.txt = Datas.getArString("Common.LevelUp_title");
    }

    public override void OnPush(object? param)
    {
        leaving = false;
        tip.Show();
        levelUpDesc.txt = _Global.ToString(param);
        Follow();
    }

    public override void Update()
    {
        tip.Update();
        Follow();
        if (tip.IsShow() || leaving) return;
        leaving = true;
        MenuMgr.Instance.PopMenu(nameof(AllianceLevelUpMenu));
    }

    /// <summary>The bar opens like a shutter, and the banner with it.</summary>
    private void Follow()
    {
        rect = tip.rect;
        rect.Y = tip.animationRect.Y + (tip.animationRect.Height - rect.Height) / 2;
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        // What lies on it stays where it is while the shutter opens.
        gui.BeginGroup(new(0, (rect.Height - height) / 2, rect.Width, height));
        foreach (var part in (ReadOnlySpan<UIObject>)[blackBack, redBack, light, allianceIcon, levelUpTitle, levelUpDesc]) part.Draw();
        gui.EndGroup();
        gui.EndGroup();
    }
}
