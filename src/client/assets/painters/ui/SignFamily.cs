/*
 * Paints small round buttons with a sign, check boxes, arrows, badges and login digits, and enters
 * them into the PaintingBook. Enter lists the coins as names with a sign, a colour and a pressed
 * state, and Round paints them all. Sign looks up a line drawing in the Signs table and scales it
 * to fit; check boxes and the finished stamp use it too. The lookup happens when a picture is
 * painted, so a sign name missing from the table fails then and not while Enter runs.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Small buttons with a sign on them, check boxes, arrows and badges.</summary>
internal static class SignFamily
{
    /// <summary>Signs as lines in a square of 24.</summary>
    static readonly Dictionary<string, string> Signs = new()
    {
        ["right"] = "M9 5 L16 12 L9 19", ["left"] = "M15 5 L8 12 L15 19", ["up"] = "M5 15 L12 8 L19 15", ["down"] = "M5 9 L12 16 L19 9",
        ["plus"] = "M12 5 L12 19 M5 12 L19 12", ["minus"] = "M5 12 L19 12", ["cross"] = "M6 6 L18 18 M18 6 L6 18", ["check"] = "M5 12.5 L10 18 L19 6.5",
        ["info"] = "M12 11 L12 18 M12 6.2 L12 6.4", ["more"] = "M12 5 L12 13 M12 18 L12 18.2",
        ["list"] = "M6 7 L18 7 M6 12 L18 12 M6 17 L18 17", ["stop"] = "M7 7 L17 7 L17 17 L7 17 Z",
        ["home"] = "M4 12 L12 5 L20 12 M7 11 L7 19 L17 19 L17 11",
        ["back"] = "M10 6 L5 11 L10 16 M5 11 L15 11 Q19 11 19 15 L19 18",
        ["all"] = "M5 6 L10 12 L5 18 M11.5 6 L16.5 12 L11.5 18 M20.5 6 L20.5 18", ["none"] = "",
    };

    public static void Enter(PaintingBook book)
    {
        // Every stem here makes two pictures, ending in _normal and _down. Names that exist in
        // only one state are entered singly below.
        foreach (var (stem, sign, color) in (((string, string, SKColor)[])
        [
            ("button_flip_left", "left", Palette.Oak), ("button_flip_right", "right", Palette.Oak),
            ("button_flip_dark_left", "left", Palette.Bark), ("button_flip_dark_right", "right", Palette.Bark),
            ("button_flip2_left", "left", Palette.Royal), ("button_flip2_right", "right", Palette.Royal),
            ("button_flip2_dark_left", "left", Palette.Iron), ("button_flip2_dark_right", "right", Palette.Iron),
            ("gear_button_flip_left", "left", Palette.Iron), ("gear_button_flip_right", "right", Palette.Iron),
            ("button_moreinfo_small2", "right", Palette.Leaf), ("button_moreinfo_small2_left", "left", Palette.Leaf),
            ("button_moreinfo_small3", "info", Palette.Royal), ("button_down", "down", Palette.Oak),
            ("btn_plus", "plus", Palette.Leaf), ("button_add_city", "plus", Palette.Leaf),
            ("button_skillup", "up", Palette.Leaf),
            ("button_back2", "back", Palette.Oak), ("button_home", "home", Palette.Oak), ("button_task_list", "list", Palette.Oak),
        ]))
            foreach (bool down in (bool[])[false, true]) Round(book, stem + (down ? "_down" : "_normal"), sign, color, down);
        Round(book, "button_task_list_up", "list", Palette.Oak, false);
        Round(book, "March_Stop", "stop", Palette.Crimson, false);
        Round(book, "March_down", "none", Palette.Bark, true);
        Round(book, "payment_close", "cross", Palette.Crimson, false);
        Round(book, "RoundButton_Blue", "none", Palette.Royal, false);
        Round(book, "RoundButton_Green", "none", Palette.Leaf, false);
        Round(book, "RoundButton_gray", "none", Palette.Slate, false);
        Round(book, "icon_i", "info", Palette.Royal, false);
        Round(book, "infor_icon", "info", Palette.Royal, false);
        Round(book, "info_button", "info", Palette.Royal, false);
        Round(book, "icon_satisfactory", "check", Palette.Leaf, false);
        Round(book, "icon_unsatisfactory", "cross", Palette.Crimson, false);
        foreach (var (name, color) in ((string, SKColor)[])
        [
            ("", Palette.Bark), ("1", Palette.Oak), ("2", Palette.Slate), ("3", Palette.Leaf), ("4", Palette.Royal),
            ("5", Palette.Plum), ("6", Palette.Crimson), ("7", Palette.Amber), ("8", Palette.Gold),
        ]) Round(book, "ui_hero_lvframe" + name, "none", color, false);       // the eight elevations of a hero
        // The sign follows from the last character of the name: 1 and 2 get a plus, 4 and 5 an
        // upward arrow. A new name must therefore end in a fitting digit.
        foreach (var (name, color, down) in ((string, SKColor, bool)[])[
            ("ui_hero_lvup1", Palette.Leaf, false), ("ui_hero_lvup2", Palette.Leaf, true),
            ("ui_hero_lvup4", Palette.Gold, false), ("ui_hero_lvup5", Palette.Gold, true)])
            Round(book, name, name[^1] < '3' ? "plus" : "up", color, down);
        Round(book, "heroSkinUnlock", "check", Palette.Royal, false);
        Round(book, "heroSkinNoUnlock", "plus", Palette.Slate, false);
        Round(book, "icon_down", "down", Palette.Oak, false);
        Round(book, "icon_max", "all", Palette.Royal, false);
        Round(book, "Multi_city_icon", "none", Palette.Royal, false);
        Round(book, "Multi_city_icon_Green", "none", Palette.Leaf, false);
        // These have no coin beneath them. Only the cream line gets fainter for the second,
        // because Sign draws its ink edge at the same alpha for any colour.
        foreach (var (name, color) in ((string, SKColor)[])[("add", Palette.Cream), ("not-add", Palette.Cream.WithAlpha(120))])
            book.Flat(name, 60, 60, c => Sign(c, "plus", 30, 29.5f, 34, color), sprite: true);
        Round(book, "green_add", "plus", Palette.Leaf, false);
        Round(book, "add_blue", "plus", Palette.Royal, false);
        Round(book, "add_Golden", "plus", Palette.Amber, false);
        foreach (var (name, pressed) in ((string, bool)[])[("button_Drag feet_normal", false), ("button_Drag feet_down", true)]) Round(book, name, "none", Palette.Gold, pressed);
        Boxes(book);
        Arrows(book);
        Badges(book);
    }

    /// <summary>
    /// A pressed coin sits one unit lower, at 30.5 instead of 29.5, is darker and has no gloss. The
    /// sign is given the same height, so coin and sign seem to move down together; change both
    /// places alike.
    /// </summary>
    static void Round(PaintingBook book, string name, string sign, SKColor color, bool down) => book.Coin(name, 60, c =>
    {
        MarkFamily.Coin(c, 30, down ? 30.5f : 29.5f, 25, down ? Palette.Shade(color, -0.35f) : color);
        if (!down) { using var gloss = Strokes.Path("M13 26 Q14 12 30 11 Q46 12 47 26 Q30 19 13 26 Z"); c.Fill(gloss, SKColors.White.WithAlpha(80), SKColors.White.WithAlpha(8)); }
        Sign(c, sign, 30, down ? 30.5f : 29.5f, 30, Palette.Cream);
    });

    /// <summary>
    /// x and y are the middle of the sign. Its point (12, 12) lands there, since x - size / 2 + 12
    /// * size / 24 = x. Line widths grow with it: at size 30 the scale is 1.25 and the 3.6 line
    /// becomes 4.5.
    /// </summary>
    internal static void Sign(SKCanvas c, string sign, float x, float y, float size, SKColor color)
    {
        // Data without length ends the method before Save, so the canvas state stays balanced. A
        // name that is not in the table throws here.
        if (Signs[sign] is not { Length: > 0 } data) return;
        c.Save();
        // The move must come before the scale; the other way round the offset would be scaled too
        // and the sign would miss its place.
        c.Translate(x - size / 2, y - size / 2);
        c.Scale(size / 24);
        using var path = Strokes.Path(data);
        // The wider ink goes under the coloured line and leaves 1.3 units of edge on both sides,
        // before scaling, which keeps the sign readable on a coin of similar colour.
        c.Line(path, Palette.Ink.WithAlpha(200), 6.2f);
        c.Line(path, color, 3.6f);
        c.Restore();
    }

    static void Boxes(PaintingBook book)
    {
        // The three flags mean filled, round and grey. They are read separately, but the check
        // mark has no grey form; only round boxes are entered as grey here.
        foreach (var (name, on, round, grey) in ((string, bool, bool, bool)[])
            [("check_box_1", true, false, false), ("check_box_2", false, false, false), ("radio_box1", true, true, false),
                ("radio_box2", false, true, false), ("radio_box1hui", true, true, true), ("radio_box2hui", false, true, true)])
            book.Flat(name, 48, 48, c =>
            {
                // A radius of 19 is half of 38 and turns the box into a circle.
                var box = Strokes.Round(5, 5, 38, 38, round ? 19 : 8);
                c.Fill(box, Palette.Shade(grey ? Palette.Stone : Palette.Parchment, -0.22f), grey ? Palette.Stone : Palette.Cream);
                c.Line(box, Palette.Ink, 4.4f);
                c.Line(box, grey ? Palette.Slate : Palette.Gold, 2.4f);
                // An empty box is finished here; the return leaves only the painting callback.
                if (!on) return;
                if (round) c.Orb(24, 24, 9.5f, grey ? Palette.Amber : Palette.Leaf); else Sign(c, "check", 24, 23, 34, Palette.Leaf);
            }, sprite: true);
        // Three strokes of falling width on one outline make a glowing frame with an open middle.
        // The widest reaches 5 units out, to 1 unit from the picture's edge, and the corners at 6
        // + 16 = 22 stay inside the border of 24.
        book.Flat("Round_CheckBox", 96, 96,
            c => { var b = Strokes.Round(6, 6, 84, 84, 16); c.Line(b, Palette.Gold.WithAlpha(90), 10); c.Line(b, Palette.Gold, 5); c.Line(b, Palette.Cream, 1.6f); },
            new(24, 24, 24, 24));
    }

    static void Arrows(PaintingBook book)
    {
        book.Flat("Login_bubbleArrow", 33, 33, c =>   // comes out below a bubble that lies over it
        {
            using var tip = Strokes.Path("M1 16 L32 16 L16.5 32 Z");
            c.Fill(tip, Palette.Cream, Palette.Cream);
            c.Line(tip, Palette.Shade(Palette.Oak, -0.2f), 2.4f);
        });
        // One arrow pointing right serves all names. Angles run clockwise because Y grows
        // downwards: 90 points down and 270 up.
        foreach (var (name, turn) in ((string, float)[])[
            ("arrow1", 0), ("Pointing_arrow", 90), ("Pointing_arrow_down", 90), ("popup2_Arrow-new", 90),
            ("quest_Arrow1", 0), ("quest_Arrow2", 90), ("newemail_jiantoushang", 270), ("newemail_jiantouxia", 90)])
            book.Flat(name, 64, 64, c =>
            {
                // The ink has one colour, so it can be painted on a turned canvas. The turn is
                // then undone and the path itself is turned for the fill; otherwise the fill's
                // shading would turn with the arrow and fall differently for each direction.
                c.RotateDegrees(turn, 32, 32);
                using var shape = Strokes.Path("M10 22 L32 22 L32 9 L56 32 L32 55 L32 42 L10 42 Z");
                c.Line(shape, Palette.Ink, 6);
                c.RotateDegrees(-turn, 32, 32);
                // Transform changes the path it is called on, so a copy is turned. Its centre of
                // 32, 32 must match the canvas turn above, or fill and ink would part.
                using var turned = new SKPath(shape);
                turned.Transform(SKMatrix.CreateRotationDegrees(turn, 32, 32));
                c.Fill(turned, Palette.Shade(Palette.Gold, 0.5f), Palette.Amber);
                c.Line(turned, Palette.Cream.WithAlpha(140), 1.5f);
            }, sprite: true);
    }

    /// <summary>
    /// Strokes of the digits, where the place in the array is the digit: Badges makes the names
    /// Login_0 to Login_9 from it. Keep the order.
    /// </summary>
    static readonly string[] digits =
    [
        "M10 3 C4 3 3 9 3 14 C3 19 4 25 10 25 C16 25 17 19 17 14 C17 9 16 3 10 3 Z", "M5 8 L11 3 L11 25", "M4 8 C4 1 16 1 16 9 C16 15 4 20 4 25 L17 25",
        "M4 5 C9 1 16 3 15 9 C15 13 10 13 9 13 C14 13 17 16 16 20 C15 26 7 26 3 22", "M13 25 L13 3 L3 18 L17 18", "M15 3 L6 3 L5 13 C10 10 17 12 16 19 C15 26 7 26 3 22",
        "M14 4 C6 4 3 13 4 19 C5 26 16 26 16 18 C16 11 6 11 4 18", "M3 3 L17 3 L8 25", "M10 13 C3 12 4 3 10 3 C16 3 17 12 10 13 C2 14 2 25 10 25 C18 25 18 14 10 13 Z",
        "M16 10 C15 17 5 17 4 10 C4 2 15 2 16 9 C17 15 14 24 6 25",
    ];

    static void Badges(PaintingBook book)
    {
        // The discs are painted from large to small: a shade one unit lower, a cream disc of 14
        // and a red orb of 12, which leaves a cream ring 2 units wide.
        foreach (var name in (string[])["RedDot", "task_list_number_bottom", "task_list_red"])
            book.Flat(name, 34, 34, c => { c.Dot(17, 18, 14.5f, Palette.Ink.WithAlpha(110)); c.Dot(17, 17, 14, Palette.Cream); c.Orb(17, 17, 12, Palette.Crimson); }, sprite: true);
        foreach (var (name, color) in ((string, SKColor)[])[
            ("chrome-New", Palette.Crimson), ("Event_New", Palette.Crimson),
            ("rare_drop", Palette.Plum), ("Best-Value_old", Palette.Leaf),
            ("Most-Popular_old", Palette.Royal)])
            book.Flat(name, 60, 60, c =>
            {
                // Twelve points with inner corners at 0.8 * 27 = 21.6 make a shallow burst, with
                // room for the star of 12.
                using var burst = MarkFamily.StarPath(30, 30, 27, 12, 0.8f);
                c.Line(burst, Palette.Ink, 3);
                c.Fill(burst, Palette.Shade(color, 0.3f), Palette.Shade(color, -0.15f));
                MarkFamily.Star(c, 30, 30, 12);
            }, sprite: true);
        foreach (var (digit, strokes) in digits.Index())
            book.Flat("Login_" + digit, 28, 36, c =>
            {
                // Makes room for the thick line. The digits span 3 to 25 in height, so with 4
                // added and half of 9 around them they reach from 2.5 to 33.5 of the 36 units.
                c.Translate(4, 4);
                using var line = Strokes.Path(strokes);
                // The cream line goes first; the ink covers its middle half and leaves an edge of
                // 2.25 units.
                c.Line(line, Palette.Cream, 9);
                c.Line(line, Palette.Ink, 4.5f);
            }, sprite: true);
        book.Flat("Quest_Completed", 110, 84, c =>
        {
            // Turns all that follows a little against the clock about the picture's middle, which
            // is also the stamp's, so frame and check mark tilt as one. The turned frame still
            // fits: it reaches at most about 52 of 55 units sideways and 36 of 42 up and down.
            c.RotateDegrees(-12, 55, 42);
            var stamp = Strokes.Round(10, 18, 90, 48, 8);
            c.Line(stamp, Palette.Leaf, 5);
            c.Line(Strokes.Round(16, 24, 78, 36, 5), Palette.Leaf, 1.8f);
            Sign(c, "check", 55, 42, 46, Palette.Shade(Palette.Leaf, 0.25f));
        }, sprite: true);
    }
}
