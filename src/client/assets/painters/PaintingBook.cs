/*
 * Maps names to paintings, first by a dictionary and then by rules asked in turn. All fills it
 * chapter by chapter: each family calls back into Add, Flat, Coin, Solid, Also or Rule, and Add
 * stamps the current group and scale on what it enters. So both fields must be set before a family
 * runs. Drawing itself waits until a painting's Draw is called.
 */
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>All names that painters know. Families enter their names one by one, or a rule for names without end.</summary>
internal sealed class PaintingBook
{
    readonly Dictionary<string, Painting> byName = new(StringComparer.Ordinal);
    /// <summary>
    /// Asked in the order they were entered; the first that returns a painting wins.
    /// </summary>
    readonly List<Func<string, Painting?>> rules = [];
    string group = "";
    float scale = 1;

    public static PaintingBook All()
    {
        var book = new PaintingBook();
        // Holds for the scene and map chapters only; it goes back to 1 before the panels.
        book.scale = PictureRenderer.PictureUnits / ScenePlan.PictureUnit;
        book.Chapter("scene", SceneFamily.Enter);
        book.Chapter("map", MapFamily.Enter);
        book.scale = 1;
        book.Chapter("panel", PanelFamily.Enter);
        book.Chapter("gear", GearFamily.Enter);
        book.Chapter("season", SeasonMap.Enter);
        book.Chapter("events", EventFamily.Enter);
        book.Chapter("wheel", WheelFamily.Enter);
        book.Chapter("title", TitleFamily.Enter);
        book.Chapter("story", StoryFamily.Enter);
        book.Chapter("explore", ExploreFamily.Enter);
        book.Chapter("road", RoadLands.Enter);
        book.Chapter("portrait", PortraitFamily.Enter);
        book.Chapter("dragon", DragonHeads.Enter);
        book.Chapter("monster", MonsterFamily.Enter);
        book.Chapter("dungeon", DungeonFamily.Enter);
        book.Chapter("icon", IconFamily.Enter);
        book.Chapter("store", StorePictures.Enter);
        // Comes last, because Also looks its targets up at once and throws for one that is not
        // there yet.
        Aliases.Enter(book);
        return book;
    }

    /// <summary>
    /// Leaves out aliases, whose key differs from the painting's Name: "swords" holds a painting
    /// entered as "thing_swords". Names does list them.
    /// </summary>
    public IEnumerable<Painting> Paintings => byName.Where(p => p.Key == p.Value.Name).Select(p => p.Value);
    public IEnumerable<string> Names => byName.Keys;

    void Chapter(string name, Action<PaintingBook> enter)
    {
        group = name;
        enter(this);
    }

    /// <summary>
    /// An entered name hides any rule that would match it. What a rule makes is not stored and
    /// comes back without the book's group and scale, so the rule must set them itself where they
    /// matter.
    /// </summary>
    public Painting? Find(string name)
    {
        if (byName.TryGetValue(name, out var found)) return found;
        foreach (var rule in rules)
            if (rule(name) is { } made) return made;
        return null;
    }

    /// <summary>
    /// Overwrites any Group and Scale the painting brought along; a name already entered throws.
    /// </summary>
    public void Add(Painting painting) => byName.Add(painting.Name, painting with { Group = group, Scale = scale });

    /// <summary>Gives a painting a second name.</summary>
    public void Also(string name, string of) => byName.Add(name, Find(of) ?? throw new ArgumentException($"{name}: nobody paints {of}"));

    /// <summary>A picture drawn flat, in units.</summary>
    public void Flat(string name, float wide, float high, Action<SKCanvas> draw, RectOffset border = default, bool sprite = false)
        => Add(new(name, wide, high, density => Sheet.Draw(wide, high, density, draw), border) { Sprite = sprite });

    /// <summary>A coin, drawn flat in a square of units.</summary>
    public void Coin(string name, float size, Action<SKCanvas> draw) =>
        Add(new(name, size, size, density => Sheet.Draw(size, size, density, draw)) { Sprite = true, Round = true });

    /// <summary>A picture of a model.</summary>
    public void Solid(string name, Shot shot, Action<Model> build)
        => Add(new(name, shot.Wide, shot.High, density =>
        {
            // Built anew at each drawing, so drawings on several threads share no model.
            var model = new Model();
            build(model);
            return Render.Draw(model, shot, density);
        }) { Sprite = true });

    /// <summary>Names that follow a pattern: the rule returns none for names that are not its own.</summary>
    public void Rule(Func<string, Painting?> rule) => rules.Add(rule);
}
