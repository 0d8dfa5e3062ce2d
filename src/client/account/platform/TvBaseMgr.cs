using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Takes an action with its data from whoever sends it.</summary>
public interface IActionHandler
{
    void handleAction(string type, object? data, object? sender);
}

/// <summary>Talks with one object of the platform in both directions: calls it by name or by number, and hears of it through a receiver in the scene.</summary>
public class TvBaseMgr
{
    public const string CALL_BACK_FUNC = "javaCallBack", SET_VESK_PARAMS = "setVeskParams", CALL_ACTION = "callAction", GET_INSTANCE = "getInstance";

    protected string javaClassName = "__class_name__", behaviourName = "__behaviour__";
    protected IActionHandler? _handler;
    protected TvBaseBehaviour? _behaviour;

    public TvBaseMgr(string className, string receiver)
    {
        (javaClassName, behaviourName) = (className, receiver);
        createBehaviour(receiver);
        setJavaCallBackParams(receiver, CALL_BACK_FUNC);
        _behaviour?._mgr = this;
    }

    private static bool IsThere => NativeCaller.Platform.IsAndroid;

    public void setJavaCallBackParams(string objectName, string method) => callAndroid(SET_VESK_PARAMS, objectName, method);
    public void setAcitionHandler(IActionHandler handler) => _handler = handler;

    public void callAndroid(string method, params object?[] arguments) => callAndroid<object>(method, arguments);

    /// <summary>The type's default where there is no such platform.</summary>
    public T? callAndroid<T>(string method, params object?[] arguments)
    {
        if (!IsThere) return default;
        _GlobalLog.Log("callAndroid " + method);
        return NativeCaller.Platform.Call(javaClassName, method, arguments) is T result ? result : default;
    }

    public void callAndroidAction(int action, params object?[]? arguments)
    {
        if (IsThere) NativeCaller.Platform.Call(javaClassName, CALL_ACTION, action, arguments?.Select(_Global.GetString).ToArray());
    }

    public virtual void createBehaviour(string name) => _behaviour = createInstance<TvBaseBehaviour>(name);
    public virtual void behaviourCreated() { }
    public virtual void javaCallBack(string content) { }
    public virtual void javaCallBack(int type, string content) { }

    public static T createInstance<T>(string name) where T : Component, new()
    {
        var made = new SceneObject(name);
        made.Attach(Stage.Current.Kept, Keep.Local);
        return made.Add<T>();
    }
}

/// <summary>Gets the platform's texts, "12:abc" with a number in front or without, and hands them to its manager.</summary>
public sealed class TvBaseBehaviour : Component
{
    public TvBaseMgr? _mgr;

    protected override bool OnMessage(string message, object? value)
    {
        if (message != TvBaseMgr.CALL_BACK_FUNC || value is not string content) return false;
        javaCallBack(content);
        return true;
    }

    public void javaCallBack(string content)
    {
        _GlobalLog.Log(content);
        if (_mgr == null) return;
        try
        {
            var colon = content.IndexOf(':');
            if (colon < 1) _mgr.javaCallBack(content);
            else _mgr.javaCallBack(int.Parse(content.AsSpan(0, colon), System.Globalization.CultureInfo.InvariantCulture), content[(colon + 1)..]);
        }
        catch (Exception e)
        {
            _GlobalLog.LogWarning($"The platform's word is not understood: {e}");
        }
    }
}
