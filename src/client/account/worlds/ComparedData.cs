namespace Highmarch.Client;

/// <summary>A question for "MigrateComparedDialog", and what happens after a yes.</summary>
public sealed class ComparedData
{
    public string msgTxt = "";
    public Action? callBack;
}
