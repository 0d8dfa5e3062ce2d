using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The page on which a screen opens next: links set it before they open the screen.</summary>
internal sealed class StartPage<TMenu>
{
    public const int Usual = -1;

    public int Index = Usual;

    public static StartPage<TMenu> Next => Stage.Current.One<StartPage<TMenu>>();

    /// <summary>Takes the page that a link has set, if any. It counts for one opening only.</summary>
    public bool Take(out int page)
    {
        (page, Index) = (Index, Usual);
        return page >= 0;
    }
}
