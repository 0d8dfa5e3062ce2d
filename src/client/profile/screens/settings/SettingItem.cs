using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A row of the settings that leads to a page.</summary>
public sealed class SettingItem : FullClickItem
{
    /// <summary>Whether the screen's file has sized the parts of the row.</summary>
    public bool ManualSized;

    public override void Init()
    {
        if (ManualSized) return;
        rect = rect with { X = 0, Width = 540, Height = 70 };
        base.Init();
        line.rect = new(-3, 66, 500, 4);
        btnDefault.rect = new(4, 0, 505, 70);
        title?.SetNormalTxtColor(FontColor.Milk_White);
        title?.rect = new(35, 0, 400, 70);
        btnSelect?.rect = new(455, 13, 43, 43);
    }

    public void SetClickFunc(Action<object?> handler)
    {
        btnDefault.OnClick = () => handler(btnDefault.clickParam);
        btnSelect?.OnClickWithParam = handler;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        description?.Draw();
        DrawDefaultBtn();
        title?.Draw();
        btnSelect?.Draw();
        line.Draw();
        Gui.Current.EndGroup();
    }
}
