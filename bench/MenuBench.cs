/*
 * Measures a menu of 150 labels and 50 buttons: its first opening, a full round of opening and
 * closing, and a frame at rest. Make does the costly preparation once for each benchmark: it
 * copies the content objects to a temporary folder, writes the menu's own file beside them and
 * sets up a stage with a painter and the main menu. The action that is returned then repeats only
 * the part to be measured. Stage.Current is shared by the whole process, so each call of Make puts
 * a new stage in the place of the last.
 */
using Highmarch.Client;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>Opening and drawing menus. A screen of 200 elements must stand within one frame, and drawing must allocate nothing.</summary>
public static class MenuBench
{
    /// <summary>A screen of 200 widgets.</summary>
    public sealed class BigMenu : WYXMenu
    {
        public List<Label> labels = [];
        public List<Button> buttons = [];

        public override void Init()
        {
            base.Init();
            foreach (var label in labels) label.Init();
            foreach (var button in buttons) button.Init();
        }

        public override void DrawItem()
        {
            foreach (var label in labels) label.Draw();
            foreach (var button in buttons) button.Draw();
        }
    }

    private static Stage Make(out SKCanvas canvas)
    {
        // A new folder for each call, because File.Copy throws when its target is already there.
        var folder = Directory.CreateTempSubdirectory("highmarch").FullName;
        var content = Path.Combine(folder, "content");
        Copy(Path.Combine(Folders.Content, "objects"), Path.Combine(content, "objects"));
        // Four items stand in a row, so item 5 lies in column 1 and row 1, at x = 20 + 150 = 170
        // and y = 60 + 20 = 80. Labels and buttons both count from 0, so the buttons lie over the
        // first 50 labels.
        string Items(int count, string text) =>
            string.Concat(Enumerable.Range(0, count).Select(i => $"<item rect=\"{20 + i % 4 * 150},{60 + i / 4 * 20},140,40\" style=\"{text}\" txt=\"Number {i}\"/>"));
        File.WriteAllText(Path.Combine(content, "objects/menu/BigMenu.xml"),
            $"<BigMenu><frameTop/><labels>{Items(150, "label")}</labels><buttons>{Items(50, "button.blue")}</buttons></BigMenu>");
        var stage = Stage.Current = new Stage { Services = TablesBench.Services(new ContentFiles(content, folder, folder)) };
        var pictures = new PaintedPictures();
        ContentObjects.Prepare(stage, pictures.Find);
        stage.Objects.Classes.Add(typeof(BigMenu).Assembly);
        stage.Gui = new(new SkiaPainter());
        canvas = new(new SKBitmap(640, 960));   // it keeps its bitmap; a surface would be collected under its canvas
        stage.Objects.Make("MenuMgr");
        MenuMgr.Instance.InitMainMenu();
        stage.Step(0.02f, canvas);
        return stage;
    }

    private static void Copy(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var target = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
    }

    /// <summary>The file is read, its object copied, and the menu set up: what the first opening costs.</summary>
    public static Action FirstOpening()
    {
        var stage = Make(out _);
        return () =>
        {
            stage.Objects.Forget();
            stage.Objects.Make("menu/BigMenu")!.Get<BigMenu>()!.Init();
        };
    }

    /// <summary>Opened and closed again, with all frames between.</summary>
    public static Action OpenAndClose()
    {
        var stage = Make(out _);
        return () =>
        {
            // Each round pops what it has pushed, so the menus are stacked no deeper after it than
            // before. Both loops step the stage until the state is 3 and have no other way out.
            MenuMgr.Instance.PushMenu("BigMenu", null, "trans_immediate");
            while (MenuMgr.Instance.getState() != 3) stage.Step(0.02f);
            MenuMgr.Instance.PopMenu("");
            while (MenuMgr.Instance.getState() != 3) stage.Step(0.02f);
        };
    }

    /// <summary>A frame in which nothing changes.</summary>
    public static Action Draw()
    {
        var stage = Make(out var canvas);
        MenuMgr.Instance.PushMenu("BigMenu", null, "trans_immediate");
        // Ten frames go by before the action is handed over, so that work done only just after
        // opening is not measured.
        for (var i = 0; i < 10; i++) stage.Step(0.02f, canvas);
        return () => stage.Step(0.02f, canvas);
    }
}
