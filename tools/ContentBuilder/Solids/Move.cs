namespace Hufu.ContentBuilder.Solids;

/// <summary>What a figure does. A sweep is a blow from the side; who routs has thrown his weapon away; casting is for heroes.</summary>
public enum Move { Idle, Run, Attack, Dead, Sweep, Cheer, Rout, Cast }
