namespace Engine.Animation;

public enum Comparison { Equals, Differs }

/// <summary>Leads to another state when all of its conditions hold.</summary>
[Stored]
public sealed class ControllerTransition
{
    /// <summary>"" for any state.</summary>
    public string From = "";
    public string To = "";
    public ControllerCondition[] Conditions = [];

    /// <summary>Not before the state has played that many lengths of its clip; below 0 it does not matter.</summary>
    public float ExitTime = -1;

    /// <summary>How long both states are mixed.</summary>
    public float Seconds = 0.1f;
}

[Stored]
public sealed class ControllerCondition
{
    public string Parameter = "";
    public Comparison Comparison;
    public int Value;
}
