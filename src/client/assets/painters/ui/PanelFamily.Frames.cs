/*
 * Enters a long row of frames, boxes, bubbles, veils, planks and bars in the book under fixed
 * names. Names in one list share a painting, or differ only in the colour or height that stands
 * beside them. Simple kinds go to the class's helpers, such as Veil, Plank and Box, and the rest
 * are painted in place, from the shadow or widest line up to the finest. JewelledFrame serves both
 * the two named portrait frames and the five numbered ones.
 */
using SkiaSharp;

namespace Highmarch.Client;

internal static partial class PanelFamily
{
    /// <summary>Frames and boxes that single screens ask for by name.</summary>
    static void MoreFrames(PaintingBook book)
    {
        foreach (var name in (string[])["fte_frame", "popup2", "popup2-new", "gamble_box_frame"])
            book.Flat(name, 200, 200, c =>
            {
                var box = Strokes.Round(8, 8, 184, 184, 16);
                // Shadow, paper, gold: the frame comes last, because the filling would otherwise
                // cover its inner part.
                c.Shadow(box, 1, 3, 4);
                c.Fill(box, Palette.Cream, Palette.Parchment, Palette.Shade(Palette.Parchment, -0.1f));
                GoldFrame(c, 200, 200, 13);
            }, new(65, 65, 65, 65));
        book.Flat("popup_scroll_background", 200, 110, c =>      // for light letters
        {
            var box = Strokes.Round(6, 6, 188, 98, 14);
            c.Shadow(box, 1, 3, 4);
            c.Fill(box, Palette.Shade(Palette.Crimson, -0.25f), Palette.Shade(Palette.Crimson, -0.55f));
            GoldFrame(c, 200, 110, 9);
        }, new(40, 40, 40, 40));
        foreach (var name in (string[])["Decorative_frame", "items_frame", "ui_hero_frame", "frame_metal_square", "Quest_kuang"])
            book.Flat(name, 96, 96, c => Emblem.Tile(c, Palette.Sand), new(20, 20, 20, 20));
        book.Flat("ui_hero_heroframe1", 130, 158,
            c =>
            {
                // Three lines on one outline, each narrower than the last: 1.5 of dark bark shows
                // at either edge, then 1.7 of oak, with gold in the middle. Nothing is filled, so
                // the portrait shows through. The widest line reaches 4 outwards and so just
                // touches the picture's edge.
                var b = Strokes.Round(4, 4, 122, 150, 9);
                c.Line(b, Palette.Shade(Palette.Bark, -0.2f), 8);
                c.Line(b, Palette.Oak, 5);
                c.Line(b, Palette.Gold.WithAlpha(170), 1.6f);
            });
        // Built in the same way with 10, 6 and 1.8, which is why the outline lies 5 inside the
        // picture instead of 4.
        book.Flat("ui_hero_awake_bg_frame2", 130, 158,
            c => { var b = Strokes.Round(5, 5, 120, 148, 9); c.Line(b, Palette.Crimson, 10); c.Line(b, Palette.Gold, 6); c.Line(b, Palette.Cream, 1.8f); });
        foreach (var (name, gem) in ((string, SKColor)[])[("frame_reincarnation", Palette.Royal), ("frame_legend", Palette.Crimson)])
            book.Flat(name, 96, 96, c => JewelledFrame(c, gem), sprite: true);
        // what rulers put around their portraits and their lines
        foreach (var (i, color) in ((SKColor[])[Palette.Leaf, Palette.Royal, Palette.Plum, Palette.Crimson, Palette.Amber]).Index())
        {
            // The place of the colour in the list makes the number: plum is third, so i is 2 and
            // the names are img47203 here and img47303 below. A new order would change which
            // number has which colour.
            book.Flat($"img{47201 + i}", 96, 96, c => JewelledFrame(c, color), sprite: true);
            book.Flat($"img{47301 + i}", 96, 64,
                c =>
                {
                    var b = Strokes.Round(4, 4, 88, 54, 14);
                    c.Shadow(b, 0, 2, 2, 90);
                    c.Fill(b, Palette.Cream, Palette.Shade(color, 0.7f));
                    c.Line(b, color, 5);
                    c.Line(b, Palette.Gold, 1.8f);
                },
                new(24, 24, 22, 22));
        }
        // A wide, faint line under a narrow, bright one looks like a glow. The middle stays open
        // for what is chosen.
        foreach (var name in (string[])["light_box2", "payment_item_selecte", "Recommended_box", "ui_hero_ex_pitchon"])
            book.Flat(name, 120, 120,
                c => { var b = Strokes.Round(6, 6, 108, 108, 12); c.Line(b, Palette.Gold.WithAlpha(110), 9); c.Line(b, Palette.Shade(Palette.Gold, 0.5f), 4); },
                new(24, 24, 24, 24));
        foreach (var (name, color) in ((string, SKColor)[])[
            ("popup_listbackground", Palette.Shade(Palette.Parchment, -0.06f)), ("popup_smalltitle_back", Palette.Sand),
            ("payment_Backplane", Palette.Parchment), ("payment_Backplane2", Palette.Cream),
            ("Rank_Background", Palette.Parchment), ("event_Background", Palette.Parchment),
            ("Login_bubble", Palette.Cream), ("ui_fte_bottom", Palette.Parchment), ("title bar", Palette.Sand),
            ("tool_box", Palette.Parchment)])
            Box(book, name, color, Palette.Oak);
        foreach (var (name, color) in ((string, SKColor)[])[
            ("ui_chat_blue", Palette.Sky), ("ui_chat_green", Palette.Meadow), ("ui_chat_white", Palette.Cream), ("ui_chat_white1", Palette.Cream),
            ("ui_chat_yellow", Palette.Straw), ("chat_help_DialogBox", Palette.Parchment), ("chat_announcement_light", Palette.Gold)])
            book.Flat(name, 96, 64,
                c =>
                {
                    // Filling and edge are shades of the one colour in the list, 0.55 and 0.3
                    // lighter and 0.3 darker, so a new bubble needs only a name and a colour.
                    var b = Strokes.Round(3, 3, 90, 56, 14);
                    c.Shadow(b, 0, 2, 2, 90);
                    c.Fill(b, Palette.Shade(color, 0.55f), Palette.Shade(color, 0.3f));
                    c.Line(b, Palette.Shade(color, -0.3f), 1.8f);
                },
                new(22, 22, 20, 20));
        book.Flat("Attack_warning_red", 120, 120, c =>            // around the whole screen: it fades towards the middle
        {
            // Forty-four rings, one unit apart and 1.5 wide, so that no gaps show between them.
            // Alpha falls with the square: 230 at the edge, 57 at ring 22, 0 at the last. The last
            // ring is still 34 wide, so the sizes never drop below zero.
            for (var i = 0; i < 44; i++)
                c.Line(Strokes.Round(i, i, 120 - 2 * i, 120 - 2 * i, i / 2f), Palette.Crimson.WithAlpha((byte)(230 * (1 - i / 44f) * (1 - i / 44f))), 1.5f);
        }, new(45, 45, 45, 45));
        Veil(book, "square_black2org", Palette.Ink.WithAlpha(120), 8);
        Veil(book, "square_black_4", Palette.Ink.WithAlpha(90), 8);
        Veil(book, "square_little", Palette.Ink.WithAlpha(90), 6);
        Veil(book, "item_progress_cover", Palette.Ink, 12);
        Veil(book, "square_red", Palette.Crimson.WithAlpha(160), 8);
        Veil(book, "item_white", Palette.Cream, 4);
        Veil(book, "Multi_city_Switch_Background", new(120, 150, 92), 12);
        Veil(book, "Multi_city_Switch_Background_W", new(206, 170, 98), 12);
        Veil(book, "Multi_city_Switch_Background3", Palette.Gold.WithAlpha(150), 12);
        Veil(book, "Multi_city_Switch_Background4", Palette.Ink.WithAlpha(150), 12);
        Veil(book, "Multi_city_Switch_Down", Palette.Gold.WithAlpha(90), 12);
        Veil(book, "city_background2", Palette.Gold.WithAlpha(120), 10);
        // These differ in height alone; the width is 640 for the planks below as well.
        foreach (var (name, high) in ((string, float)[])[("iphoneX_Bottom", 38), ("payment_bar", 60), ("event_BackgroundBanner", 48)])
            Plank(book, name, 640, high, new(27, 27, 0, 0));
        Plank(book, "chrome_butter_bg", 640, 90, new(27, 27, 0, 0), studs: false);
        Plank(book, "board_of_buttons", 640, 90, studs: false);
        book.Flat("level_system_bg", 140, 36, c =>
        {
            // The ends are forked: the notches at 11 and 129 lie halfway up, at y 18, and 9 inside
            // the corners at 2 and 138.
            using var ribbon = Strokes.Path("M2 5 L138 5 L129 18 L138 31 L2 31 L11 18 Z");
            c.Fill(ribbon, Palette.Shade(Palette.Crimson, 0.1f), Palette.Shade(Palette.Crimson, -0.45f));
            c.Line(ribbon, Palette.Gold, 2);
        }, sprite: true);
        book.Flat("chrome_Decoration", 240, 40, c =>
        {
            // The two lines mirror each other about x 120 and leave 48 free between them, in which
            // the stone, 36 wide, stands with 6 of air on either side.
            GoldLine(c, 8, 96, 20, 3);
            GoldLine(c, 144, 232, 20, 3);
            using var gem = Strokes.Path("M120 4 L138 20 L120 36 L102 20 Z");
            // Drawn before the filling, which hides its inner half and leaves a dark edge of 2.
            // The red heart then covers all but a golden border.
            c.Line(gem, Palette.Ink, 4);
            c.Fill(gem, Palette.Shade(Palette.Gold, 0.5f), Palette.Amber);
            using var heart = Strokes.Path("M120 11 L130 20 L120 29 L110 20 Z");
            c.Fill(heart, Palette.Shade(Palette.Crimson, 0.3f), Palette.Shade(Palette.Crimson, -0.3f));
        });
        // Empty troughs: the colours that fill such bars are pictures of their own, entered by the
        // next loop.
        foreach (var name in (string[])["Drag feet_train troops2", "ScaleBarIndex_Resource", "pvpbuilding_hpmeter", "gems_progress-bar", "score_progress-bar"])
            book.Flat(name, 200, 22,
                c => { var b = Strokes.Round(1, 1, 198, 20, 10); c.Fill(b, new SKColor(0x2a, 0x1a, 0x12), new SKColor(0x5c, 0x40, 0x2c)); c.Line(b, Palette.Gold, 1.8f); },
                new(14, 14, 0, 0));
        foreach (var (name, color) in ((string, SKColor)[])[
            ("pvpbuilding_hpfilling", Palette.Crimson), ("loading_tiao2", Palette.Gold),
            ("gems_progress-bar2", Palette.Sky), ("progress_bar", Palette.Meadow)])
            Filling(book, name, color);
        book.Coin("ScaleButton_Resource", 60, c => MarkFamily.Coin(c, 30, 29.5f, 25, Palette.Gold));
    }

    /// <summary>Around a portrait: open in the middle, with a stone in each corner.</summary>
    static void JewelledFrame(SKCanvas c, SKColor gem)
    {
        // The outline runs 8 inside the picture. With a width of 11 the ink covers 2.5 to 13.5
        // from the edge, so an opening of 69 by 69 is left for the portrait.
        var ring = Strokes.Round(8, 8, 80, 80, 9);
        c.Line(ring, Palette.Ink, 11);
        c.Line(ring, Palette.Shade(gem, -0.2f), 8.4f);
        // The two golden lines lie on the coloured band near its outer and inner edge. The gem's
        // colour stays visible between them, from 6.6 to 10.7.
        c.Line(Strokes.Round(5.4f, 5.4f, 85.2f, 85.2f, 11), Palette.Gold, 2.4f);
        c.Line(Strokes.Round(11.6f, 11.6f, 72.8f, 72.8f, 6), Palette.Shade(Palette.Gold, 0.3f), 1.8f);
        // The stones come after the lines, since they have to cover the corners of the ring. At 10
        // from the edge and 9 in radius they stay 1 inside the picture.
        foreach (var (x, y) in ((float, float)[])[(10, 10), (86, 10), (10, 86), (86, 86)])
        {
            // Shrinking discs leave 1.2 of ink and 2.6 of gold around the stone.
            c.Dot(x, y, 9, Palette.Ink);
            c.Dot(x, y, 7.8f, Palette.Gold);
            c.Orb(x, y, 5.2f, gem);
        }
    }
}
