namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public enum BuffTarget { UnitSpeed = 1, Life, Attack, CreateSpeed, Limit, Storage, Exp, CutAttack = 12, CutLife, Roziri }
