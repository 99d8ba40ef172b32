namespace EngineCenter.Container;

/// <summary>What was there in the last round, and what this round has found so far.</summary>
public sealed class SwapChain<T>
{
    private List<T> m_FrontBuffer = [], m_BackBuffer = [];

    /// <summary>The last round; the same list until the next swap.</summary>
    public List<T> GetData() => m_FrontBuffer;

    public bool Contins(T element) => m_FrontBuffer.Contains(element);
    public bool Contins_Back(T element) => m_BackBuffer.Contains(element);

    public void PushData(T element) => m_BackBuffer.Add(element);

    /// <summary>What was found becomes the last round, and a new one begins.</summary>
    public void Swap()
    {
        m_FrontBuffer.Clear();
        (m_FrontBuffer, m_BackBuffer) = (m_BackBuffer, m_FrontBuffer);
    }

    public void ForceClear()
    {
        m_FrontBuffer.Clear();
        m_BackBuffer.Clear();
    }
}
