namespace Hufu.ContentBuilder.Solids;

public enum Move { Idle, Run, Attack, Dead }
