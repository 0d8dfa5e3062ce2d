using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Nine prizes fly out of one box, one after the other.</summary>
public sealed class GambleChestPopMenu : PopMenu
{
    private const float Between = 0.2f, Flight = 0.45f;

    public Label back = null!, backlight1 = null!, picNineBoxes = null!;
    public Button btnQuit = null!;
    public ItemPic[] giftPics = [];
    public Label[] giftNames = [];

    private GambleParam? prizes;
    private RectF[] places = [];
    private double since;

    private float Time => (float)(Stage.Current.Clock.Now - since);
    private bool IsOver => Time > Between * giftPics.Length + Flight;

    public override void Init()
    {
        base.Init();
        back.setBackground("black_Translucent", TextureType.DECORATION);
        backlight1.setBackground("payment_light", TextureType.DECORATION);
        picNineBoxes.setBackground("gamble_box_open", TextureType.BUTTON);
        if (places.Length == 0) places = [.. giftPics.Select(gift => gift.rect)];
        foreach (var gift in giftPics) gift.Init();
        btnQuit.txt = Datas.getArString("Common.OK_Button");
        btnQuit.OnClick = () => MenuMgr.Instance.PopMenu(nameof(GambleChestPopMenu));
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        prizes = param as GambleParam;
        since = Stage.Current.Clock.Now;
        for (var i = 0; i < giftPics.Length; i++)
        {
            var id = prizes?.ids.ElementAtOrDefault(i) ?? 0;
            giftPics[i].SetId(id);
            giftNames[i].txt = MyItems.GetRowName(id);
        }
    }

    public override void DrawBackground() { }

    public override void DrawItem()
    {
        back.Draw();
        backlight1.Draw();
        picNineBoxes.Draw();
        var from = picNineBoxes.rect.Center;
        for (var i = 0; i < giftPics.Length; i++)
        {
            var way = Math.Clamp((Time - Between * i) / Flight, 0, 1);
            if (way == 0) continue;
            way = 1 - (1 - way) * (1 - way);        // it slows down
            var size = places[i].Width * way;
            var middle = Vector2.Lerp(from, places[i].Center, way);
            giftPics[i].SetSize(middle.X - size / 2, middle.Y - size / 2, size, size);
            giftPics[i].Draw();
            if (way == 1) giftNames[i].Draw();
        }
        if (IsOver) btnQuit.Draw();
    }

    /// <summary>However the player leaves: the game waits for it.</summary>
    public override void OnPopOver()
    {
        var seen = prizes;
        prizes = null;
        base.OnPopOver();
        seen?.callBack();
    }
}
