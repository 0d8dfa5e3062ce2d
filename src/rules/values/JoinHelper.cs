namespace Highmarch.Rules;

public static class JoinHelper
{
    public static string join<T>(T[]? array, string separator) => join(array, separator, "");

    /// <summary>x1,x2,x3 for the elements 1, 2, 3, the separator "," and the prefix "x".</summary>
    public static string join<T>(T[]? array, string separator, string prefix) =>
        string.Join(separator, (array ?? []).Select(element => prefix + _Global.GetString(element)));

    /// <summary>The names as parameters of a prepared statement.</summary>
    public static string[] ToParamName(string[] names) => Array.ConvertAll(names, name => "@" + name);
}
