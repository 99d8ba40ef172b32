namespace Game.Scenery.Morphing;

// Ten targets and how far the mesh is bent to each, as single fields that animations can drive.
public partial class CVertexMorpher
{
    public CBlendShape m_BlendShapeMesh01 = new();
    public CBlendShape m_BlendShapeMesh02 = new();
    public CBlendShape m_BlendShapeMesh03 = new();
    public CBlendShape m_BlendShapeMesh04 = new();
    public CBlendShape m_BlendShapeMesh05 = new();
    public CBlendShape m_BlendShapeMesh06 = new();
    public CBlendShape m_BlendShapeMesh07 = new();
    public CBlendShape m_BlendShapeMesh08 = new();
    public CBlendShape m_BlendShapeMesh09 = new();
    public CBlendShape m_BlendShapeMesh10 = new();

    public float m_BlendShapeFactor01;
    public float m_BlendShapeFactor02;
    public float m_BlendShapeFactor03;
    public float m_BlendShapeFactor04;
    public float m_BlendShapeFactor05;
    public float m_BlendShapeFactor06;
    public float m_BlendShapeFactor07;
    public float m_BlendShapeFactor08;
    public float m_BlendShapeFactor09;
    public float m_BlendShapeFactor10;

    private CBlendShape[] Targets => [m_BlendShapeMesh01, m_BlendShapeMesh02, m_BlendShapeMesh03, m_BlendShapeMesh04, m_BlendShapeMesh05,
        m_BlendShapeMesh06, m_BlendShapeMesh07, m_BlendShapeMesh08, m_BlendShapeMesh09, m_BlendShapeMesh10];

    private float FactorOf(int target) => target switch
    {
        0 => m_BlendShapeFactor01,
        1 => m_BlendShapeFactor02,
        2 => m_BlendShapeFactor03,
        3 => m_BlendShapeFactor04,
        4 => m_BlendShapeFactor05,
        5 => m_BlendShapeFactor06,
        6 => m_BlendShapeFactor07,
        7 => m_BlendShapeFactor08,
        8 => m_BlendShapeFactor09,
        _ => m_BlendShapeFactor10,
    };

    private void ForgetTargets()
    {
        (m_BlendShapeMesh01, m_BlendShapeMesh02, m_BlendShapeMesh03, m_BlendShapeMesh04, m_BlendShapeMesh05) = (new(), new(), new(), new(), new());
        (m_BlendShapeMesh06, m_BlendShapeMesh07, m_BlendShapeMesh08, m_BlendShapeMesh09, m_BlendShapeMesh10) = (new(), new(), new(), new(), new());
        m_BlendShapeFactor01 = m_BlendShapeFactor02 = m_BlendShapeFactor03 = m_BlendShapeFactor04 = m_BlendShapeFactor05 = 0;
        m_BlendShapeFactor06 = m_BlendShapeFactor07 = m_BlendShapeFactor08 = m_BlendShapeFactor09 = m_BlendShapeFactor10 = 0;
    }
}
