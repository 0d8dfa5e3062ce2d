namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public enum BuffScene { Home = 1, Ava }
