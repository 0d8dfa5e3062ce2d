using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The page of a ruler without an alliance: what one is good for, and the two ways to get one.</summary>
public sealed class Info1_Main : ComposedUIObj
{
    public int TL_Y = 230, TL_V = 100;

    private ITexture? texture_line;

    public override void Init()
    {
        base.Init();
        texture_line = TextureMgr.Instance.LoadTexture("between line", TextureType.DECORATION);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        for (var i = 0; i < 3; i++) drawTexture(texture_line, 10, TL_Y + i * TL_V, 620, 4);
        Gui.Current.EndGroup();
        base.Draw();
    }
}
