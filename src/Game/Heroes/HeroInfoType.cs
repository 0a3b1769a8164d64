namespace Hufu.Game.Heroes;

/// <summary>The additional information shown on a hero's card.</summary>
public enum HeroInfoType
{
    None,
    Formation,
    Property,
    Skill,
    Num,
}
