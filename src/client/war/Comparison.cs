namespace Highmarch.Client;

/// <summary>A value of each alliance, and between them what it is.</summary>
internal static class Comparison
{
    /// <summary>Lays out a line that compares both sides. Without an opponent what is said has the whole line.</summary>
    public static void Arrange(bool alone, Label? mine, Label? caption, Label? theirs)
    {
        caption?.SetVisible(!alone);
        if (mine != null && theirs != null) mine.rect.Width = alone ? theirs.rect.Right - mine.rect.X : theirs.rect.Width;
    }
}
