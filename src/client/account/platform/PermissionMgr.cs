/*
 * Wakes six objects of the loading scene: at creation when off Android or when the permission is
 * already recorded, otherwise once a message named permissionAccessed comes in.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Phones ask the player for some rights first; until then the loading scene's core sleeps.</summary>
public sealed class PermissionMgr : Component
{
    public SceneObject? amazonIAPManager, gameFramework, loadindCamera, materialMgr, soundMgr, textureMgr;

    protected override void OnCreate()
    {
        if (!NativeCaller.Platform.IsAndroid || _Global.permissionState) InitScene();
    }

    protected override bool OnMessage(string message, object? value)
    {
        if (message != nameof(permissionAccessed)) return false;
        permissionAccessed("");
        return true;
    }

    public void permissionAccessed(string message)
    {
        InitScene();
        _Global.permissionState = true;
    }

    public void InitScene()
    {
        // A field that was left unset is skipped, so a scene may lack some of the six.
        foreach (var part in (SceneObject?[])[amazonIAPManager, gameFramework, loadindCamera, materialMgr, soundMgr, textureMgr]) part?.Active = true;
    }
}
