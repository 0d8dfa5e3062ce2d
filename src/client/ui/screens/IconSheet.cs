using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The goods of the shop side by side, to judge their icons by.</summary>
internal sealed class IconSheet : Component
{
    private ITexture?[] icons = [];

    [ScreenState("Icons", "goods")]
    private static void Goods() => new SceneObject("icons").Add<IconSheet>().icons =
        [.. ((int[])[
            9, 351, 355, 361, 362, 363, 102, 103, 111, 113, 121, 122, 131, 133, 141, 143, 144, 146, 148, 261, 262, 263, 264, 265, 273,
            901, 2411, 3291, 3295, 3296, 3301, 3401, 3511, 3520])
            .Select(id => TextureMgr.Instance.FindPicture("i" + id))];

    protected override void OnGui()
    {
        _Global.setGUIMatrix();
        for (var i = 0; i < icons.Length; i++)
            if (icons[i] is { } icon) Gui.Current.Picture(new(20 + i % 5 * 122, 12 + i / 5 * 134, 112, 112), icon);
    }
}
