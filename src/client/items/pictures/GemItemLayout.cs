/*
 * Draws a gem from its id alone, which is split into a kind and a level that name the tiles of
 * body and number. The base class's init stores the labels, the id and the place, shows three
 * labels and then calls setData to fill them. A later setSize fits the body to the new place
 * without choosing tiles again.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A gem: a body of its kind, which changes with every tenth level, and the number of the level on it.</summary>
public sealed class GemItemLayout : MyItemLayout
{
    public const int First = Constant.StoneType.Smallest, Last = Constant.StoneType.Largetest;

    private const int Hundred = 100, Ten = 10;
    /// <summary>The bodies of the first twenty levels are drawn smaller than their pictures.</summary>
    private const float gemsScale = 1.2f, gemsScale1 = 1.1f;

    private int level, type;

    public GemItemLayout() => visibleElementsNum = 3;

    private Label? Body => elements.Length > 1 ? elements[1] : null;

    public int getTypeLevel() => level / Ten + 1;
    public int getNameLevel() => level % Ten;

    public override void setData()
    {
        (level, type) = (id % Hundred, id / Hundred * Hundred);
        Icon?.rect = Whole;
        // The reset before this has made the icon visible, but a gem is drawn by its body instead.
        Icon?.SetVisible(false);
        Show(Icon, null);
        // An id ending in 13 is level 13: body tier 2 and name level 3, hence a body ending in
        // "_2" and the number "gearstone_4".
        Show(Body, string.Create(CultureInfo.InvariantCulture, $"g{type}_{getTypeLevel()}"));
        Body?.rect = BodyRect;
        if (elements.Length < 3 || elements[2] is not { } number) return;
        Show(number, string.Create(CultureInfo.InvariantCulture, $"gearstone_{getNameLevel() + 1}"));
        number.rect = new(0.29f * standardRect.Width, 0.39f * standardRect.Height, 0.4f * standardRect.Width, 0.22f * standardRect.Height);
    }

    public override void setSize(float x, float y, float width, float height)
    {
        // The base goes first, since BodyRect is reckoned from the standardRect it sets.
        base.setSize(x, y, width, height);
        Body?.rect = BodyRect;
    }

    private RectF BodyRect
    {
        get
        {
            // At scale 1.2 a picture 100 wide gets a body from -10 to 110, so it grows evenly
            // about the centre.
            var scale = getTypeLevel() switch { 1 => gemsScale, 2 => gemsScale1, _ => 1 };
            var (width, height) = (standardRect.Width, standardRect.Height);
            return new((1 - scale) * width / 2, (1 - scale) * height / 2, scale * width, scale * height);
        }
    }
}
