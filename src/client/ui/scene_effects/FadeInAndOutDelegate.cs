using System.Collections;

namespace Highmarch.Client;

/// <summary>Hears how a highlight goes on.</summary>
public interface FadeInAndOutDelegate
{
    void OnFadeOutStart(FadeInAndOut effect, Hashtable? userData);
    void OnFadeOutFinish(FadeInAndOut effect, Hashtable? userData);
}
