namespace Core.Tests.Tables;

public enum Element
{
    Fire = 3,
    Water = 1,
    Earth = 0,
}

public class battle_define_cfg : Config
{
    public readonly string Value = "";
}

public class unit_cfg : Config
{
    public readonly string Name = "";
    public readonly int Hp = 100;
    public readonly double Rate;
    public readonly bool IsBoss;
    public readonly Element Element;
    public readonly int[][]? Points;
    public readonly byte[]? Flags;
    public readonly skill_cfg? Skill;
    public readonly skill_cfg[] Others = [];
    [ConfigAsset] public readonly string Model = "";
}

public class skill_cfg : Config
{
    public readonly float Power;
    public readonly string[]? Words;
    [ConfigAsset] public readonly string[] Sounds = [];
    public readonly unit_cfg? Summon;
}

public class elite_cfg : unit_cfg
{
    public readonly int Rank;
}
