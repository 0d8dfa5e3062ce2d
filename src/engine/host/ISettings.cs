namespace Highmarch.Engine;

/// <summary>Settings kept over runs. A missing key, or one of another type, gives the value told.</summary>
public interface ISettings
{
    int Get(string key, int none);
    float Get(string key, float none);
    string Get(string key, string none);
    void Set(string key, int value);
    void Set(string key, float value);
    void Set(string key, string value);
    bool Has(string key);
    void Delete(string key);
    /// <summary>Writes the settings that have not reached the disk yet.</summary>
    void Flush();
}
