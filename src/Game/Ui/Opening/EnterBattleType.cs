namespace Hufu.Game.Ui;

/// <summary>The part of the game to which a battle belongs.</summary>
public enum EnterBattleType
{
    Pve = 0,
    PvpAttack = 1,
    PvpDefense = 2,
    CycleBattle = 3,
    BioHero = 4,
    BioCountry = 5,
    ResourceMonster = 6,
    BorderXuncha = 7,
    HeroChallenge = 8,
    NewAdv = 9,
    LimitTimeBattle = 10,
}
