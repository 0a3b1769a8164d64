namespace Hufu.Game.Heroes;

/// <summary>What a hero's card tells beside the usual.</summary>
public enum HeroInfoType
{
    None,
    Formation,
    Property,
    Skill,
    Num,
}
