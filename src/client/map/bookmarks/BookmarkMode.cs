using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a tap on a bookmark means: the way there, or the goal of a march that is being chosen. In edit mode it means nothing.</summary>
public sealed class BookmarkMode
{
    public static BookmarkMode Current => Stage.Current.One<BookmarkMode>();

    public bool Edits, ForMarch;
}
