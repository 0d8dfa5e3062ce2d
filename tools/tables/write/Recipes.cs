using System.Globalization;

namespace Highmarch.Tables;

/// <summary>The workshop's recipes: a simple gem is cut from raw goods, each finer one from three of the grade before.</summary>
public static class Recipes
{
    const int Grades = 10, FirstStudied = 3, Workshop = 16, Springs = 13, Ink = 4123, Melted = 3;

    /// <summary>The first gem of a kind, and the resource that cutting takes.</summary>
    static readonly (int Gem, int Resource)[] kinds = [(42000, 4), (42100, 2), (42200, 3), (42300, 1)];

    public static void Write() => Output.Data("recipeData", kinds.SelectMany((kind, i) => Enumerable.Range(1, Grades).Select(grade =>
    {
        var id = (i * Grades + grade).ToString(CultureInfo.InvariantCulture);
        return ("r" + id, Entry(id, kind.Gem + grade - 1, kind.Resource, grade));
    })));

    static string Entry(string id, int gem, int resource, int grade)
    {
        var recipe = $"{{\"recipeId\": \"{id}\", \"reward\": {{\"id\": {gem}, \"num\": 1}}, \"needStudy\": \"{(grade < FirstStudied ? 0 : 1)}\", "
            + $"\"cost\": {{\"a{resource}\": {Balance.GemCost.At(grade)}}}, \"costItem\": [{(grade == 1 ? "" : Item(gem - 1, Melted))}]";
        if (grade >= FirstStudied)
            recipe += $", \"studyReq\": {{\"r11\": {{\"p2\": {2 * grade - 3}}}, \"r1\": {{\"b{Workshop}\": {2 * grade - 1}}}, \"r2\": {{\"t{Springs}\": {grade - 2}}}}}, "
                + $"\"studyCostItem\": [{Item(Ink, grade - 2)}]";
        return recipe + "}";
    }

    static string Item(int id, int count) => $"{{\"id\": {id}, \"num\": {count}}}";
}
