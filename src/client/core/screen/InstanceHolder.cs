using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Installs the way by which the widgets reach the menus, as soon as its scene stands.</summary>
public sealed class InstanceHolder : Component
{
    protected override void OnCreate() => MenuAccessorBase.Install();
}
