using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The later guides.</summary>
public sealed class NewFteMgr
{
    public void InitDatas() { }
    public static NewFteMgr Instance => Stage.Current.One<NewFteMgr>();
    public static bool IsEnterGame => false;
    /// <summary>The server wants guides.</summary>
    public bool IsOpenFte { get; set; }

    public bool IsAllFteCompleted => true;
    public bool IsFteCompleted(int id) => true;
    /// <summary>The player turned to another tab.</summary>
    public void OnTabChangedIndex(ToolBar toolbar, int index) { }
    /// <summary>A guide's mask takes the menus' input.</summary>
    public bool IsForbidMenuEvent => false;
    public bool IsDoingFte => false;
    public void Update() { }
    public void Draw() { }

    /// <summary>Something is dragged: the holder's member of that name. Then it lies where it was let go.</summary>
    public void OnTraceDragDropBegin(string memberName, object holder) { }
    public void OnTraceDragDropDone(object? dragged, string target) { }

    /// <summary>A guide's own answer to a request; true when it has one.</summary>
    public bool CheckNeedFteLocalServer(string url, Form? form, OkFunc? okFunc, ErrorFunc? errorFunc) => false;
}
