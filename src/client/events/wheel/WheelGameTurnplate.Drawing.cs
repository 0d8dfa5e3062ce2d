using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The stage that the wheel stands on is one batch, made anew when it changes; the wheel turns by a matrix.
public sealed partial class WheelGameTurnplate
{
    private const int Disc = 0, Highlight = 1, Prizes = 2, m_wheelCount = 8;
    private const float PrizeRadius = 140, PrizeSize = 70, LightRadius = 112, LightSize = 180, CenterX = 418, LightsY = 182, LightDistance = 198;
    private static readonly Color Dim = new(0.78f, 0.74f, 0.74f, 1), EmptyLock = Color.White, FilledLock = new(1, 0.86f, 0.4f, 1), Plain = new(0.34f, 0.28f, 0.5f, 1);

    /// <summary>The halves of the booth, with their heights on the screen; then the curtain behind it.</summary>
    private static readonly (string Name, float Y, float High)[] booth =
        [("RotaryTable_pedestal1", 112, 90), ("RotaryTable_pedestal2", 202, 340), ("RotaryTable_pedestal3", 542, 60),
        ("RotaryTable_pedestal4", 602, 178), ("RotaryTable_pedestal5", 780, 100)];
    private const float BoothHalf = 214, Overlap = 1;

    private WindmillAnim? m_wheelPanel;
    private Tile[] boothTiles = [];
    private Tile? curtain;
    private RenderRectMaker? m_backGroundDraw;
    private RenderRectMaker[] m_backLightArray = [];
    private int shownLights;
    private Color lockColor = EmptyLock;

    private static TileSprite Pictures => TextureMgr.Instance.IconSpt;
    private static Color Blend(Color from, Color to, float t) => new(from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t, 1);

    private void InitWheel()
    {
        var area = lbWheelPanel.rect;
        m_wheelPanel = new(area, 2 * m_wheelCount);
        for (var layer = Disc; layer <= Prizes; layer++) m_wheelPanel.AddLayer(Pictures);
        // The picture is a quarter of the disc.
        var (quarter, half) = (Pictures.GetTile("Rotary_table"), area.Width / 2);
        for (uint place = 1; place < 2 * m_wheelCount; place += 4) m_wheelPanel.AddItem(quarter, Disc, new(half, half), place, half * 0.70710677f, -SlotAngle);
        m_wheelPanel.DisableLayer(Highlight);
        (boothTiles, curtain) = ([.. booth.Select(part => Pictures.GetTile(part.Name))], Pictures.GetTile("Wheelgame_Background_gray"));
        m_backLightArray = [Lights("Light_black", "Light_black"), Lights("Light_red", "Light_Yellow"), Lights("Light_Yellow", "Light_red")];
        shownLights = 0;
        Brighten(0);
    }

    /// <summary>False when something on the wheel can't be shown.</summary>
    private bool priv_loadPanelItem()
    {
        m_wheelPanel!.Clear(Prizes);
        for (var slot = 0; slot < Math.Min(m_wheelCount, m_wheelGameData.itemsId.Length); slot++)
        {
            if (MyItems.GetItemCategoryByItemId(m_wheelGameData.itemsId[slot]) < 0) return false;
            var tile = TextureMgr.Instance.LoadTileOfItem(m_wheelGameData.itemsId[slot]);
            m_wheelPanel.AddItem(tile, Prizes, new(PrizeSize, PrizeSize), (uint)(2 * slot), PrizeRadius);
        }
        return true;
    }

    /// <summary>From the dim look at rest to the bright one in play.</summary>
    private void Brighten(float part)
    {
        m_wheelPanel?.SetColor(Blend(Dim, Color.White, part), Disc);
        m_wheelPanel?.SetColor(Blend(Dim, Color.White, part), Prizes);
    }

    private void ShowWinner(int slot)
    {
        m_wheelPanel!.Clear(Highlight);
        m_wheelPanel.AddItem(Pictures.GetTile("Winning"), Highlight, new(LightSize, LightSize), (uint)(2 * slot), LightRadius);
        m_wheelPanel.EnableLayer(Highlight);
    }

    private void HideWinner() => m_wheelPanel?.DisableLayer(Highlight);

    /// <summary>Draws the lights, which change and click with every slot that passes the pointer.</summary>
    private void ShowLights()
    {
        var lights = (int)(m_wheelPanel!.Round / MathF.Tau * m_wheelCount) % 2 + 1;
        if (lights != shownLights) Play("Wyx_wheel_pinClick");
        shownLights = lights;
    }

    /// <summary>Prepares the lights: four on each side of the pointer, in two pictures that take turns.</summary>
    private RenderRectMaker Lights(string first, string second)
    {
        var made = new RenderRectMaker { Cache = { SourceGroup = Pictures } };
        for (var i = 0; i < 8; i++)
        {
            var (side, down) = (i % 2 == 0 ? -1 : 1, i / 2);
            made.Add(new RectF(CenterX + side * LightDistance - 16, LightsY + 20 + down * 108, 32, 32), Pictures.GetTile((down + i) % 2 == 0 ? first : second));
        }
        return made;
    }

    /// <summary>The great box with its prize and doors, and the locks.</summary>
    private void priv_loadCtrl()
    {
        m_backGroundDraw ??= new() { Cache = { SourceGroup = Pictures } };
        m_backGroundDraw.Cache.Clear();
        var (box, middle) = (m_keyArea.rect, m_keyArea.rect.Center);
        Add("Boxes_background", box, Color.White);
        if (m_wheelGameData.prizeInboxId > 0)
            m_backGroundDraw.Add(new RectF(middle.X - 52, middle.Y - 52, 104, 104), TextureMgr.Instance.LoadTileOfItem(m_wheelGameData.prizeInboxId));
        // The doors stay inside of the box: what has slid out of it is not seen.
        var open = Math.Min(m_doorDistance, box.Height / 2 - 1);
        if (open < box.Height / 2 - 2)
        {
            Add("Door1", new(box.X, box.Y, box.Width, box.Height / 2 - open), Color.White);
            Add("Door2", new(box.X, middle.Y + open, box.Width, box.Height / 2 - open), Color.White);
        }
        var locks = m_wheelGameData.keySlot is { Length: > 0 } told ? told : new int[NoLocks];
        for (var i = 0; i < locks.Length; i++)
        {
            var color = locks[i] == 0 ? EmptyLock : i == m_openKeySlotIdx ? lockColor : FilledLock;
            Add(locks[i] == 0 ? "Lock" : "Lock_black", LockRect(i, new(54, 54), locks.Length), color);
            Add("Keyhole", LockRect(i, new(26, 26), locks.Length), color);
        }

        void Add(string name, RectF place, Color color) => m_backGroundDraw.Add(place, Pictures.GetTile(name), color);
    }

    /// <summary>PERF: as pictures, not in the batch: the painter keeps them tinted and mirrored, and a frame takes a tenth of the time.</summary>
    private void DrawBooth()
    {
        var gui = Gui.Current;
        var (color, matrix) = (gui.Color, gui.Matrix);
        gui.Color = WheelSettings.Instance.Background ?? Plain;
        curtain?.Draw(new RectF(0, 69, 640, 891));
        gui.Color = color;
        for (var side = 0; side < 2; side++)
        {
            for (var i = 0; i < boothTiles.Length; i++) boothTiles[i].Draw(new RectF(CenterX - BoothHalf, booth[i].Y, BoothHalf + Overlap, booth[i].High));
            gui.Matrix = Matrix3x2.CreateScale(-1, 1, gui.ToCanvas(new(CenterX, 0))) * matrix;
        }
        gui.Matrix = matrix;
    }

    /// <summary>The locks stand around the box, the first on top.</summary>
    private RectF LockRect(int index, Vector2 size, int count)
    {
        var (angle, box) = (MathF.Tau * index / count, m_keyArea.rect);
        var centre = box.Center + new Vector2(MathF.Sin(angle) * (box.Width / 2 + 34), -MathF.Cos(angle) * (box.Height / 2 + 2));
        return new(centre.X - size.X / 2, centre.Y - size.Y / 2, size.X, size.Y);
    }

    public override void DrawBackground()
    {
        m_menuHead?.Draw();
        if (!IsPaint() || m_wheelPanel == null || m_backGroundDraw == null) return;
        DrawBooth();
        var gui = Gui.Current;
        var (view, screen) = (Matrix3x2.CreateTranslation(gui.ToCanvas(Vector2.Zero)), gui.Matrix);
        RenderRectMaker.DrawWithMatrices([m_backGroundDraw, m_backLightArray[shownLights]], view, screen);
        (m_wheelPanel.VSMatrix, m_wheelPanel.OrtMatrix) = (view, screen);
        m_wheelPanel.Draw();
        frameTop?.Draw();
    }

    public override void DrawItem()
    {
        girl.Draw();
        btnSpin.Draw();
        oneBtn.Draw();
        nineBtn.Draw();
        foreach (var label in Labels) label.Draw();
        infoBtn.Draw();
        toggleButton.Draw();
        var shines = shownLights == 2;
        leftLionEyes.SetVisible(shines);
        rightLionEyes.SetVisible(shines);
        leftLionEyes.Draw();
        rightLionEyes.Draw();
        if (IsPaint()) m_moveKey?.Draw(m_moveKey.rect);
    }

    private Label[] Labels =>
        field ??= [lbLessKeys, timeLeftToSpin, tabTheChest, youOwnTokens, m_spinTxt, m_costTxt, topPointer, m_haveKeyCount, m_buyOneCostGems, m_buyNineCostGems];
}
