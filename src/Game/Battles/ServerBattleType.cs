namespace Hufu.Game.Battles;

/// <summary>The types of battle that the server distinguishes when a battle starts and when its result is reported.</summary>
public static class ServerBattleType
{
    public const int Ordinary = 0;
    public const int Arena = 1;
    public const int ResourceMonster = 2;
    public const int BATTLE_TYPE_OF_LIMITBATTLE = 10;
}
