/*
 * Measures the drawing, copying and clipping of widgets without a window. Each benchmark first
 * calls New, which puts a new stage with a painter and pictures in place, then builds its widgets
 * with Make and Text, and returns only the repeated work as an action. New and Make are open to
 * the rest of the assembly as well.
 */
using System.Numerics;
using Highmarch.Client;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>The game's own widgets.</summary>
public static class WidgetBench
{
    /// <summary>150 texts, 100 tiles and 50 buttons in a container. The aim is under 10 ms at this size, and nothing allocated.</summary>
    public static Action Screen1280()
    {
        var painter = new SkiaPainter();
        var stage = New(painter);
        stage.Density = 2;
        var surface = SKSurface.Create(new SKImageInfo(1280, 1920, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        // The surface has 1280 by 1920 pixels and everything is laid out in units of two pixels,
        // which makes the box 640 by 960.
        surface.Canvas.Scale(2);
        TextureMgr.Instance.InitSpt();
        var box = Make<ComposedUIObj>(new(0, 0, 640, 960));
        box.background = stage.Pictures("ui_paper_bottom");
        for (var i = 0; i < 50; i++)
        {
            // Two columns of 25 rows. The last button stands at 320, 898 and ends at 934, still
            // inside the box.
            var button = Make<Button>(new(10 + i % 2 * 310, 10 + i / 2 * 37, 300, 36));
            button.changeToBlueNew();
            box.addUIObject(button);
        }
        for (var i = 0; i < 100; i++)
        {
            // Ten columns of ten rows; the last tile stands at 552, 820.
            var icon = Make<Image>(new(12 + i % 10 * 60, 10 + i / 10 * 90, 48, 48));
            icon.tile = TextureMgr.Instance.IconSpt.GetTile("icon_reports_win");
            icon.useTile = true;
            box.addUIObject(icon);
        }
        // Three columns of 50 rows, 18 apart. The texts are 250 wide but only 205 apart, so
        // neighbours overlap.
        for (var i = 0; i < 150; i++) box.addUIObject(Text(new(20 + i % 3 * 205, 14 + i / 3 * 18, 250, 20), i));
        // Made once, outside the measured action, so that a frame does not allocate a delegate of
        // its own.
        Action draw = () =>
        {
            _Global.setGUIMatrix();
            box.Draw();
        };
        return () =>
        {
            painter.Begin(surface.Canvas);
            stage.Gui!.Repaint(Vector2.Zero, draw);
            painter.End();
        };
    }

    /// <summary>A list's first rows: 13 copies of a row with 25 widgets. The aim is 8 ms.</summary>
    public static Action CopyRows()
    {
        New(new SkiaPainter());
        var row = Make<ListItem>(new(0, 0, 600, 100));
        for (var i = 0; i < 25; i++)
        {
            var text = Text(new(i * 20, 0, 100, 20), i);
            // Each text is tied to the row twice: its object hangs below the row's object, and the
            // row's own list of components names it.
            text.Object.Attach(row.Object, Keep.Local);
            row.componetList.Add(text);
        }
        return () =>
        {
            for (var i = 0; i < 13; i++) Copies.Of(row).Object.Destroy();
            // The step comes after the 13 copies are destroyed and counts towards the measured
            // time.
            Stage.Current.Step(0.01f);
        };
    }

    /// <summary>200 names are cut to their place.</summary>
    public static Action Clip200Names()
    {
        New(new SkiaPainter());
        // Labels and names are made beforehand, so that only the clipping is measured. Each run
        // sets the same names again.
        var labels = Enumerable.Range(0, 200).Select(i => Text(new(0, 0, 120, 20), i)).ToArray();
        var names = Enumerable.Range(0, 200).Select(i => $"The Margrave of the {i}th march").ToArray();
        return () =>
        {
            for (var i = 0; i < labels.Length; i++) labels[i].SetTextClip(names[i], " (12)");
        };
    }

    /// <summary>
    /// Replaces the current stage, so it has to run before any widget of the benchmark is made.
    /// </summary>
    internal static Stage New(SkiaPainter painter)
    {
        var stage = Stage.Current = new() { Services = TablesBench.Services(new ContentFiles(Folders.Content, Path.GetTempPath(), Path.GetTempPath())) };
        stage.Gui = new(painter);
        stage.Pictures = new PaintedPictures().Find;
        return stage;
    }

    private static Label Text(RectF rect, int i)
    {
        var label = Make<Label>(rect);
        (label.txt, label.normalTxtColor) = ($"Swordsmen of the {i}th march", FontColor.New_Describe_Grey_1);
        return label;
    }

    internal static T Make<T>(RectF rect) where T : UIObject, new()
    {
        var made = new SceneObject(typeof(T).Name).Add<T>();
        // The rect is set only after Add has returned, so whatever runs while the widget is being
        // added does not see it yet.
        made.rect = rect;
        return made;
    }
}
