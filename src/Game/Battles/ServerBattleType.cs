namespace Hufu.Game.Battles;

/// <summary>The kinds of battle that the server tells apart when one starts and when it is reported.</summary>
public static class ServerBattleType
{
    public const int Ordinary = 0;
    public const int Arena = 1;
    public const int ResourceMonster = 2;
    public const int BATTLE_TYPE_OF_LIMITBATTLE = 10;
}
