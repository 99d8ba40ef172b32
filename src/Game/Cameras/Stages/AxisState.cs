namespace Game.Cameras.Stages;

/// <summary>A value that the player turns by an input axis. It gathers speed and comes to rest.</summary>
[Stored]
public record struct AxisState
{
    private const float Epsilon = 0.0001f;

    /// <summary>The last part of the range, in which a value that does not wrap slows down.</summary>
    private const float BrakingShare = 0.1f;

    public float Value;

    /// <summary>A second.</summary>
    public float m_MaxSpeed;
    public float m_AccelTime;
    public float m_DecelTime;

    /// <summary>Without a name the input value is whatever others set.</summary>
    public string m_InputAxisName;
    public float m_InputAxisValue;
    public bool m_InvertAxis;

    private float mCurrentSpeed;
    private float mMinValue;
    private float mMaxValue;
    private bool mWrapAround;

    public AxisState(float maxSpeed, float accelTime, float decelTime, float value, string name, bool invert)
    {
        (m_MaxSpeed, m_AccelTime, m_DecelTime, Value) = (maxSpeed, accelTime, decelTime, value);
        (m_InputAxisName, m_InvertAxis) = (name, invert);
    }

    public void SetThresholds(float minValue, float maxValue, bool wrapAround) =>
        (mMinValue, mMaxValue, mWrapAround) = (minValue, maxValue, wrapAround);

    public void Validate() =>
        (m_MaxSpeed, m_AccelTime, m_DecelTime) = (Math.Max(0, m_MaxSpeed), Math.Max(0, m_AccelTime), Math.Max(0, m_DecelTime));

    /// <summary>True while the player turns it.</summary>
    public bool Update(float deltaTime)
    {
        ReadInput();
        var input = m_InvertAxis ? -m_InputAxisValue : m_InputAxisValue;
        if (m_MaxSpeed > Epsilon) mCurrentSpeed = Approach(input * m_MaxSpeed, deltaTime);
        var top = GetMaxSpeed();
        mCurrentSpeed = MathEx.Clamp(mCurrentSpeed, -top, top);
        Value += mCurrentSpeed * deltaTime;
        if (Value < mMinValue || Value > mMaxValue) StayInRange();
        return Math.Abs(input) > Epsilon;
    }

    public readonly float GetMaxSpeed()
    {
        var range = mMaxValue - mMinValue;
        if (mWrapAround || range <= 0) return m_MaxSpeed;
        var braking = range * BrakingShare;
        var left = mCurrentSpeed > 0 ? mMaxValue - Value : mCurrentSpeed < 0 ? Value - mMinValue : braking;
        return left < braking ? m_MaxSpeed * Math.Max(0, left) / braking : m_MaxSpeed;
    }

    private static float Sign(float value) => value < 0 ? -1 : 1;

    private void ReadInput()
    {
        if (string.IsNullOrEmpty(m_InputAxisName)) return;
        try
        {
            m_InputAxisValue = Pointer.GetAxis(m_InputAxisName);
        }
        catch (ArgumentException e)
        {
            GameConsole.Error(e.Message);
        }
    }

    private readonly float Approach(float wanted, float deltaTime)
    {
        var speed = mCurrentSpeed;
        if (Math.Abs(wanted) < Epsilon || Sign(speed) == Sign(wanted) && Math.Abs(wanted) < Math.Abs(speed))
        {
            var braking = Math.Abs(wanted - speed) / Math.Max(Epsilon, m_DecelTime);
            return speed - Sign(speed) * Math.Min(braking * deltaTime, Math.Abs(speed));
        }
        var push = Math.Abs(wanted - speed) / Math.Max(Epsilon, m_AccelTime);
        speed += Sign(wanted) * push * deltaTime;
        return Sign(speed) == Sign(wanted) && Math.Abs(speed) > Math.Abs(wanted) ? wanted : speed;
    }

    private void StayInRange()
    {
        if (mWrapAround)
        {
            Value = Value > mMaxValue ? mMinValue + (Value - mMaxValue) : mMaxValue + (Value - mMinValue);
            return;
        }
        Value = MathEx.Clamp(Value, mMinValue, mMaxValue);
        mCurrentSpeed = 0;
    }
}
