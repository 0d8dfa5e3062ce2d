namespace Highmarch.Client;

/// <summary>No motion; the covered menu stays visible.</summary>
public class Transition_immediate : Transition
{
    protected override bool Come(UIObject menu) => true;
    protected override bool Leave(UIObject menu) => true;
    protected override void Arrive(UIObject? covered, UIObject? arrived) => arrived?.SetDisabled(false);
}
