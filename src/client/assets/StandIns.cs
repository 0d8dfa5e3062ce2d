/*
 * Declares two components without behaviour of their own; SetOwner ignores its argument.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

public sealed class AssetBundleManager_Deprecate : Component;

/// <summary>Downloads of single chapters.</summary>
public sealed class AssetBundleOTADownloader : Component
{
    public void SetOwner(GameMain owner) { }
}
