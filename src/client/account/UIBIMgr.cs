using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Measures the frames while a menu is open.</summary>
public sealed class UIBIMgr
{
    public static UIBIMgr Instance => Stage.Current.One<UIBIMgr>();

    public void OnMenuPush(string menuName) { }
    public void OnMenuPop(string menuName) { }
}
