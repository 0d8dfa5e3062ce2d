/*
 * Plays an animation computed from the clock: OnPush notes the start, and each draw derives places
 * and brightness from the time since then. Without a tile in the param, a closed box first flies
 * to the middle and the prizes follow; with a tile they start at once, on pulsing lights instead
 * of open boxes. The button to leave appears when the last box has arrived. OnPopOver runs the
 * param's callback.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A closed box flies to the middle, and nine boxes with their prizes fly out of it, one after the other.</summary>
public sealed class GambleChestPopMenu : PopMenu
{
    private const float Begins = 0.3f, Opens = 0.8f, Between = 0.2f, Halo = 50, Dim = 0.4f, GlowSize = 1.3f, GlowSpeed = 5;

    private static readonly RectF gambleCenter = new(225, 550, 200, 200), boxesCenter = new(270, 600, 100, 100);

    public Label back = null!, backFrame = null!, backlight1 = null!, picNineBoxes = null!;
    public Button btnQuit = null!;
    /// <summary>Nine of each. Their places are where they come to stand.</summary>
    public Label[] btnBoxes = [], giftNames = [];
    public ItemPic[] giftPics = [];

    private GambleParam? prizes;
    private RectF[] posArr = [], posGift = [];
    private double since;

    /// <summary>Seconds since the first pair left the middle.</summary>
    private float Out => Time - (prizes?.tile == null ? Opens : 0);
    private float Time => (float)(Stage.Current.Clock.Now - since);

    public override void Init()
    {
        base.Init();
        back.setBackground("black_Translucent", TextureType.DECORATION);
        backFrame.setBackground("square_black", TextureType.DECORATION);
        backlight1.setBackground("payment_light", TextureType.DECORATION);
        // Taken once, before any flight: drawing moves these same rects, and a second Init would
        // otherwise take places in mid-flight for the final ones.
        if (posArr.Length == 0) (posArr, posGift) = ([.. btnBoxes.Select(box => box.rect)], [.. giftPics.Select(gift => gift.rect)]);
        foreach (var gift in giftPics) gift.Init();
        btnQuit.txt = Datas.getArString("Common.OK_Button");
        btnQuit.OnClick = () => MenuMgr.Instance.PopMenu(nameof(GambleChestPopMenu));
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        prizes = param as GambleParam;
        since = Stage.Current.Clock.Now;
        (picNineBoxes.useTile, picNineBoxes.tile) = (prizes?.tile != null, prizes?.tile);
        picNineBoxes.setBackground("gamble_box1", TextureType.BUTTON);
        // One index serves pictures, names and boxes, so the three arrays have to match in length.
        for (var i = 0; i < giftPics.Length; i++)
        {
            // Where there are fewer ids than pictures, the rest get 0.
            var id = prizes?.ids.ElementAtOrDefault(i) ?? 0;
            giftPics[i].SetId(id);
            giftNames[i].txt = MyItems.GetRowName(id);
            if (prizes?.tile == null) btnBoxes[i].setBackground("gamble_box_open", TextureType.BUTTON);
            else btnBoxes[i].setBackground("payment_light", TextureType.DECORATION);
        }
    }

    public override void DrawBackground() { }

    public override void DrawItem()
    {
        back.Draw();
        backFrame.Draw();
        if (Out < 0) DrawClosed();
        // Each box sets out 0.2 seconds after the one before: box 3 starts when Out is 0.6.
        for (var i = 0; i < btnBoxes.Length; i++) DrawBox(i, Way(Out - i * Between, 3));
        // A name waits 0.2 seconds from its box's start, when the box has come 3 * 0.2 + 2.5 *
        // 0.04 = 0.7 of the way.
        for (var i = 0; i < giftNames.Length; i++)
            if (Out >= (i + 1) * Between) giftNames[i].Draw();
        for (var i = 0; i < giftPics.Length; i++)
        {
            // Same start and speed as the box of that index, so the picture travels with it.
            if (Way(Out - i * Between, 3) is not (> 0 and var way)) continue;
            var at = Blend(boxesCenter, posGift[i], way);
            giftPics[i].SetSize(at.X, at.Y, at.Width, at.Height);
            giftPics[i].Draw();
        }
        // The ninth box starts at 1.6 and arrives after about 0.27 seconds, so the button comes
        // when Out is near 1.87.
        if (Way(Out - (btnBoxes.Length - 1) * Between, 3) >= 1) btnQuit.Draw();
    }

    /// <summary>The closed box on its way, with the light behind it.</summary>
    private void DrawClosed()
    {
        if (prizes == null || Time < Begins) return;
        // At speed 2 the flight takes about 0.35 seconds, so the box rests in the middle from
        // about 0.65 until 0.8.
        var at = Blend(prizes.from, gambleCenter, Way(Time - Begins, 2));
        picNineBoxes.rect = at;
        // The light reaches 50 beyond the box on each side: 200 wide becomes 300.
        backlight1.rect = new(at.X - Halo, at.Y - Halo, at.Width + 2 * Halo, at.Height + 2 * Halo);
        (backlight1.alphaEnable, backlight1.alpha) = (true, float.Lerp(Dim, 1, (Time - Begins) / (Opens - Begins)));
        backlight1.Draw();
        picNineBoxes.Draw();
    }

    private void DrawBox(int i, float way)
    {
        if (way <= 0) return;
        var (box, at) = (btnBoxes[i], Blend(boxesCenter, posArr[i], way));
        box.rect = at;
        if (prizes?.tile != null)
        {
            // Half of the growth goes to each side, which keeps the centre: a box of 100 becomes
            // 130 and moves by 15.
            var more = at.Size * (GlowSize - 1) / 2;
            box.rect = new(at.X - more.X, at.Y - more.Y, at.Width * GlowSize, at.Height * GlowSize);
            (box.alphaEnable, box.alpha) = (true, 0.7f + 0.3f * MathF.Sin(Time * GlowSpeed + i));
        }
        else box.alphaEnable = false;
        box.Draw();
    }

    /// <summary>How far something has come that sets out with that speed and grows faster: from 0 to 1.</summary>
    private static float Way(float time, float speed) => time <= 0 ? 0 : Math.Min(speed * time + 2.5f * time * time, 1);

    private static RectF Blend(RectF from, RectF to, float way)
    {
        var (corner, size) = (Vector2.Lerp(from.Position, to.Position, way), Vector2.Lerp(from.Size, to.Size, way));
        return new(corner.X, corner.Y, size.X, size.Y);
    }

    /// <summary>However the player leaves: the game waits for it.</summary>
    public override void OnPopOver()
    {
        // Cleared before the callback runs, so one push calls back once even if this method is
        // entered again.
        var seen = prizes;
        prizes = null;
        base.OnPopOver();
        seen?.callBack();
    }
}
